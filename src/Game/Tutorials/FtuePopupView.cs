using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Tutorials;

/// A panel beside what it explains. It follows its target with its tip and its hand, also while the window changes its size.
public sealed class FtuePopupView : PopupView, IFtueView, IPointerDown, IPointerClick
{
    /// Lifted things lie above the dimmer, and the popup with its hand above them.
    public const int LiftedOrder = 2, OwnOrder = LiftedOrder + 1;

    const float SecondsBeforeIdlePointer = 4;

    /// Whoever touches a panel earlier was still playing, and hasn't read it.
    const float UnreadSeconds = 1;

    /// Distance that the tip keeps from the panel's sides.
    const float TipMargin = 108;

    /// Two lines fit into the panel's normal size.
    const float TextHeight = 156, WidestText = 1180;

    readonly List<Layered> _hits = [];
    FtueData _step;
    Transform? _target;

    /// What the player's last tap was meant for.
    SceneObject? _wanted;

    double _idlePointerDue = double.PositiveInfinity;
    double _shownAt, _readFrom;
    bool _isOpen, _isTap;

    public event Action<bool>? PlayerClickEvent;

    public Text Description { get; set; } = null!;
    public Text TapHintText { get; set; } = null!;
    public LayoutRect Panel { get; set; } = null!;
    public IReadOnlyList<LayoutRect> Tip { get; set; } = [];

    /// The lamplighter on the panel's upper edge.
    public SceneObject Guide { get; set; } = null!;

    public Positionable PositionableContent { get; set; } = null!;
    public string DefaultPositionName { get; set; } = "Default";
    public IdlePointer IdlePointer { get; set; } = null!;
    public Pointer Pointer { get; set; } = null!;
    public Template GodRays { get; set; } = null!;

    public void SetState(FtueData step)
    {
        _step = step;
        // The tap has brought this page, and is done with.
        _wanted = null;
        var place = step.HighlightableObjects.Keys.Select(static name => name.ToString()).FirstOrDefault(PositionableContent.IsValidPosition);
        PositionableContent.SetPosition(place ?? DefaultPositionName);
        Description.Content = step.Description;
        Description.BalanceLines(WidestText);
        MakeRoomForText(MathF.Max(TextHeight, Description.PreferredHeight));
        TapHintText.Enabled = step.ShowTapToContinue;
        if (_isOpen) Present();
    }

    public void PointAt(Transform? target)
    {
        _target = target;
        FollowTarget();
    }

    public SceneObject? AddGodRaysToPowerUps(IEnumerable<HighlightableObject> targets)
    {
        foreach (var name in targets)
            if (name is HighlightableObject.RevealRandomLetterPowerUp or HighlightableObject.RevealMultipleRandomLettersPowerUp
                    or HighlightableObject.RevealSpecificLetterPowerUp
                && HighlightableObjectCache.GetObject(name) is { IsDestroyed: false } powerUp)
            {
                var rays = GodRays.Instantiate(powerUp.Transform);
                rays.Transform.SetAsFirstSibling();
                return rays;
            }
        return null;
    }

    public void OnPointerDown(PointerEvent pointer) => _isTap = Time.Now >= _readFrom;

    /// What is lifted feels the tap. It acts once the last page has gone: who is told to go somewhere needn't press twice.
    public void OnPointerClick(PointerEvent pointer)
    {
        // Whoever tries out a swipe here hasn't read to the end.
        if (!_isTap || !pointer.IsAtPress) return;
        PointerInput.FindHits(pointer.Position, _hits);
        var reached = _hits.Find(static hit => hit.GetInParent<Canvas>() is { Sorter: { SortingOrder: LiftedOrder } sorter } && sorter.SortingLayer == SortingLayerIds.Modals);
        if (reached != null)
        {
            PointerInput.Send<IPointerDown>(PointerInput.FindHandler<IPointerDown>(reached.Object), pointer, static (handler, press) => handler.OnPointerDown(press));
            PointerInput.Send<IPointerUp>(PointerInput.FindHandler<IPointerUp>(reached.Object), pointer, static (handler, press) => handler.OnPointerUp(press));
        }
        _wanted = PointerInput.HasClickedOnSince(_shownAt) ? null : PointerInput.FindHandler<IPointerClick>(reached?.Object);
        GoOn(reached != null);
    }

    protected override void OnOpenStart() => _shownAt = Time.Now;

    protected override void OnOpenComplete()
    {
        _isOpen = true;
        Present();
    }

    protected override void OnCloseStart() => _isOpen = false;

    protected override void OnCloseComplete()
    {
        var wanted = _wanted;
        _wanted = null;
        PointerInput.Send<IPointerClick>(wanted, new PointerEvent(), static (handler, press) => handler.OnPointerClick(press));
    }

    protected override void OnUpdate()
    {
        if (Keyboard.EnterReleased && Time.Now >= _readFrom && PointerInput.CanClick(Object)) GoOn(hasReachedTarget: false);
        if (Time.Now >= _idlePointerDue)
        {
            _idlePointerDue = double.PositiveInfinity;
            IdlePointer.Object.SetActive(_target != null);
        }
        FollowTarget();
    }

    void GoOn(bool hasReachedTarget)
    {
        SoundManager.PlaySound(CoreSounds.GenericButton);
        PlayerClickEvent?.Invoke(hasReachedTarget);
    }

    void Present()
    {
        _readFrom = Time.Now + UnreadSeconds;
        IdlePointer.Object.SetActive(false);
        _idlePointerDue = double.PositiveInfinity;
        if (_step.PointerPath is { Count: > 0 } path)
        {
            Pointer.ShowSwipingMotion([.. path.Select(HighlightableObjectCache.GetObject).Where(static target => target != null)!]);
            return;
        }
        Pointer.Hide();
        if (_step.ShowIdlePointer) _idlePointerDue = Time.Now + SecondsBeforeIdlePointer;
    }

    /// Longer texts make the panel higher, away from what it points at.
    void MakeRoomForText(float height)
    {
        var text = Description.LayoutRect!;
        text.SizeDelta = text.SizeDelta with { Y = height };
        var growth = height - TextHeight;
        Panel.SizeDelta += new Vector2(0, growth);
        Panel.AnchoredPosition += new Vector2(0, Panel.AnchorMin.Y < 1 ? growth / 2 : -growth / 2);
    }

    void FollowTarget()
    {
        var hasTarget = _target is { IsDestroyed: false };
        foreach (var part in Tip) part.Object.SetActive(hasTarget);
        // Under the top bar there is no room for him.
        Guide.SetActive(Panel.AnchorMin.Y < 1);
        if (!hasTarget || Transform.Parent is not { } layer) return;
        // Counted in the layer, where the popup lies at rest: it grows into its place.
        var target = PlaceOf(_target!, layer);
        var panel = new Rect(Panel.LocalPosition.X - Panel.Size.X / 2, Panel.LocalPosition.Y - Panel.Size.Y / 2, Panel.Size.X, Panel.Size.Y);
        var isBelow = target.Center.Y < panel.Center.Y;
        var reach = panel.Width / 2 - TipMargin;
        foreach (var part in Tip)
        {
            part.AnchorMin = part.AnchorMax = new Vector2(0.5f, isBelow ? 0 : 1);
            part.AnchoredPosition = new Vector2(Math.Clamp(target.Center.X - panel.Center.X, -reach, reach), isBelow ? 4 : -4);
            part.LocalScale = new Vector3(1, isBelow ? 1 : -1, 1);
        }
        if (IdlePointer.Object.ActiveSelf) IdlePointer.PointAt(target, ((LayoutRect)layer).Rect, isBelow);
    }

    static Rect PlaceOf(Transform target, Transform layer)
    {
        if (target is not LayoutRect rect)
        {
            var point = layer.InverseTransformPoint(target.Position);
            return new Rect(point.X, point.Y, 0, 0);
        }
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        var (from, to) = (layer.InverseTransformPoint(corners[0]), layer.InverseTransformPoint(corners[2]));
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}

using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Tutorials;

public interface IFtuePopupController : IPopupController
{
    /// Every tap, with whether it reached something that is lifted.
    event Action<bool>? OnPlayerClickEvent;

    void SetState(FtueData step);
}

public interface IFtueView : IView
{
    event Action<bool>? PlayerClickEvent;

    void SetState(FtueData step);

    /// What the panel's tip and the idle hand point at.
    void PointAt(Transform? target);

    /// The light behind the first power-up among the targets, if there is one.
    SceneObject? AddGodRaysToPowerUps(IEnumerable<HighlightableObject> targets);
}

/// Shows one step of a tutorial at a time, and lifts what it is about out of the dark.
public sealed class FtuePopupController : BasePopupController<IFtueView>, IFtuePopupController
{
    HighlightInfo _lifted = ObjectHighlighter.HighlightObjects([], FtuePopupView.LiftedOrder, SortingLayerIds.Modals);
    SceneObject? _godRays;
    FtueData? _step;

    public event Action<bool>? OnPlayerClickEvent;

    public override string PopupName => "Ftue Popup";

    public FtuePopupController(IFtueView view) : base(view) =>
        Listen(() => view.PlayerClickEvent += OnPlayerClick, () => view.PlayerClickEvent -= OnPlayerClick);

    public void SetState(FtueData step)
    {
        _step = step;
        ScreenView.SetState(step);
        Lift(step);
    }

    /// Comes back after another popup has covered it.
    protected override Task OnOpenStart()
    {
        if (_lifted.Count == 0 && _step is { } step) Lift(step);
        return Task.CompletedTask;
    }

    protected override Task OnCloseComplete()
    {
        LetSink();
        return Task.CompletedTask;
    }

    protected override void OnDispose() => LetSink();

    void OnPlayerClick(bool hasReachedTarget) => OnPlayerClickEvent?.Invoke(hasReachedTarget);

    void Lift(FtueData step)
    {
        var targets = FindTargets(step);
        var kept = ObjectHighlighter.Cleanup(_lifted, targets);
        // They take no input of their own, since the popup lies before them: it hands on what is meant for them.
        _lifted = ObjectHighlighter.HighlightObjects(targets, FtuePopupView.LiftedOrder, SortingLayerIds.Modals, addReceivers: true, kept);
        RemoveGodRays();
        if (step.FtueName.Length > 0) _godRays = ScreenView.AddGodRaysToPowerUps(step.HighlightableObjects.Keys);
        ScreenView.PointAt(targets.FirstOrDefault());
    }

    void LetSink()
    {
        _lifted = ObjectHighlighter.Cleanup(_lifted, []);
        RemoveGodRays();
    }

    void RemoveGodRays()
    {
        if (_godRays != null) EngineObject.Destroy(_godRays);
        _godRays = null;
    }

    static List<Transform> FindTargets(FtueData step)
    {
        var found = new List<Transform>();
        foreach (var (name, context) in step.HighlightableObjects)
            switch (HighlightableObjectCache.GetHighlightType(name))
            {
                case HighlightType.Object when HighlightableObjectCache.GetObject(name) is { IsDestroyed: false } target:
                    found.Add(target.Transform);
                    break;
                case HighlightType.DynamicObject when context is not null:
                    found.AddRange(HighlightableObjectCache.GetFetcher(name)!(context).Select(static target => target.Transform));
                    break;
                case HighlightType.Action:
                    HighlightableObjectCache.GetAction(name)?.Invoke();
                    break;
            }
        return found;
    }
}

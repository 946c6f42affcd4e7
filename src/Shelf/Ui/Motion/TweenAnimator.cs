/*
 * Turns written items into tweens and reports when they are done. Entrance and exit both go
 * through PlayList and share one collection, so starting either cancels what the other still has
 * running; movements by name gather their tweens in a collection of their own.
 * PlayAnimationForItem spreads an instantiator's item over its objects, and PlayAnimation sets the
 * starting state and picks the tweens for the type. CompleteAfter then runs the closing step,
 * which tidies the items, lowers IsAnimating and calls the waiting action. Initialize must have
 * found the canvas before anything moves, and the playing methods see to that themselves.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Moves the parts of a screen in and out, and plays movements by name, all as its template has written them down.
public sealed class TweenAnimator : Component
{
    static readonly Vector3 PopupScale = new(1.25f);

    TweenCollection _transitionTweenCollection = [];
    LayoutRect _canvasRect = null!;
    Action? _onEnterTransitionCompleteAction, _onExitTransitionCompleteAction;
    bool _initialized, _started;

    /// Plays the entrance whenever the object appears, and the exit when it goes.
    public bool AutoStart { get; set; }

    /// Leaves everything as the last movement left it.
    public bool SingleAnimation { get; set; }

    public List<TweenAnimationItem> NamedItemList { get; init; } = [];

    public List<TweenAnimationItem> EnterItemList { get; init; } = [];

    public List<TweenAnimationItem> ExitItemList { get; init; } = [];

    /// Seconds in which a thing appears that then flies along a curve.
    public float MoveToCurveAlphaTime { get; set; } = 0.1f;

    public bool IsAnimating { get; private set; }

    /// <summary>
    /// Climbs to the topmost parent, whose size later decides where the edge of the screen is. If
    /// that root is no LayoutRect it throws before _initialized is set, so the next movement tries
    /// again.
    /// </summary>
    public void Initialize()
    {
        _transitionTweenCollection = [];
        Transform root = Transform;
        while (root.Parent is { } parent) root = parent;
        _canvasRect = root as LayoutRect ?? throw new InvalidOperationException($"{this} needs a canvas as the root of its tree, not {root.Object}.");
        _initialized = true;
    }

    public void PlayEnterAnimation(Action? onComplete = null)
    {
        _onEnterTransitionCompleteAction = onComplete;
        PlayList(EnterItemList, OnEnterTransitionComplete);
    }

    public void PlayExitAnimation(Action? onComplete = null)
    {
        // With nothing to play the caller is told at once, and an entrance still under way is
        // neither canceled nor marked as ended.
        if (ExitItemList.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        _onExitTransitionCompleteAction = onComplete;
        PlayList(ExitItemList, OnExitTransitionComplete);
    }

    /// Moves another object than the written one, or towards another target, if they are given.
    public void PlayAnimationByName(string name, SceneObject? source = null, SceneObject? moveTarget = null, Action? onComplete = null)
    {
        if (!_initialized) Initialize();
        var items = NamedItemList.FindAll(item => item.AnimationName == name);
        // The copies are plain items without an instantiator, so only the source moves, and a
        // target set below does not reach the template's own items.
        if (source != null) items = items.ConvertAll(item => new TweenAnimationItem(source, item, item.DelayTime));
        if (items.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        var tweens = new TweenCollection();
        foreach (var item in items)
        {
            // The list made here is kept by the item, so PlayAnimationForItem gets these same
            // objects back, with their new target.
            if (moveTarget != null)
                foreach (var moved in item.TweenItemType == TweenItemTypes.Instantiator ? item.GetItemListFromInstantiator() : [item])
                    moved.MoveTargetObject = moveTarget;
            PlayAnimationForItem(item, tweens);
        }
        if (tweens.Count > 0) IsAnimating = true;
        CompleteAfter(tweens, () =>
        {
            IsAnimating = false;
            foreach (var item in items)
            {
                // Without this the next movement would take its home from the place saved before
                // this one.
                item.ForgetState();
                if (source != null) continue;
                item.ClearInstantiatedList();
                if (item.TransitionObject != null) item.TransitionObject.Transform.LocalScale = Vector3.One;
            }
            onComplete?.Invoke();
        });
    }

    protected override void OnStart()
    {
        _started = true;
        if (AutoStart) PlayEnterAnimation();
    }

    protected override void OnEnable()
    {
        // Enabling before the start plays nothing; OnStart does it then, so the first appearance
        // has a single entrance.
        if (_started && AutoStart) PlayEnterAnimation();
    }

    protected override void OnDisable()
    {
        if (AutoStart) PlayExitAnimation();
    }

    /// Whoever waited for the transition before is not told any more.
    void PlayList(List<TweenAnimationItem> items, Action onComplete)
    {
        if (!_initialized) Initialize();
        // Must come before CompleteAfter, which may finish at once and lower the flag again.
        IsAnimating = true;
        // Stops the earlier tweens before the items set new starting values, or two movements
        // would pull at the same object.
        _transitionTweenCollection.Cancel();
        foreach (var item in items) PlayAnimationForItem(item, _transitionTweenCollection);
        CompleteAfter(_transitionTweenCollection, onComplete);
    }

    /// <summary>
    /// Without tweens the closing step runs before this returns, so an empty transition still ends
    /// and tells its caller.
    /// </summary>
    static void CompleteAfter(TweenCollection tweens, Action onComplete)
    {
        if (tweens.Count > 0) tweens.SetOnComplete(onComplete);
        else onComplete();
    }

    void OnEnterTransitionComplete()
    {
        // Dropping the kept items makes the next entrance ask the instantiator again for its
        // objects.
        if (!SingleAnimation)
            foreach (var item in EnterItemList)
                item.ClearInstantiatedList();
        IsAnimating = false;
        _onEnterTransitionCompleteAction?.Invoke();
    }

    void OnExitTransitionComplete()
    {
        if (!SingleAnimation)
            foreach (var item in ExitItemList)
                item.ResetItem();
        // Lowered before the action is called, so that a movement begun by that action keeps its
        // own raised flag.
        IsAnimating = false;
        _onExitTransitionCompleteAction?.Invoke();
    }

    /// <summary>
    /// An instantiator's delay may grow with the index: at 0.1 the first object starts at 0 and the
    /// third at 0.2. Missing objects are skipped but still count.
    /// </summary>
    void PlayAnimationForItem(TweenAnimationItem item, TweenCollection tweens)
    {
        if (item.TweenItemType == TweenItemTypes.AnimationItem) PlayAnimation(item, tweens);
        else
            foreach (var made in item.GetItemListFromInstantiator())
                if (made.TransitionObject != null)
                    PlayAnimation(made, tweens);
    }

    void PlayAnimation(TweenAnimationItem item, TweenCollection tweens)
    {
        // Has to precede the cases below, which may shift the object: saved later, a place outside
        // the canvas would become its home.
        item.SaveOriginalState();
        var (place, home, length) = (item.TransitionObject!.Transform, item.OriginalPosition, item.AnimationLength);
        // Starting values are set right away, not after the delay, so a delayed object waits
        // already shrunk, clear or outside. A type without a case adds no tween.
        switch (item.AnimationType)
        {
            case AnimationTypes.ScaleUp:
                place.LocalScale = Vector3.Zero;
                Add(Tweens.Scale(place, 1, length));
                break;
            case AnimationTypes.ScaleDown:
                Add(Tweens.Scale(place, 0, length));
                break;
            case AnimationTypes.AlphaUp:
                Add(Fade(0, 1, length));
                break;
            case AnimationTypes.AlphaDown:
                Add(Fade(1, 0, length));
                break;
            case AnimationTypes.MoveFromTop or AnimationTypes.MoveFromBottom or AnimationTypes.MoveFromLeft or AnimationTypes.MoveFromRight:
                place.LocalPosition = Outside(item);
                Add(Tweens.MoveLocal(place, home, length));
                break;
            case AnimationTypes.MoveToTop or AnimationTypes.MoveToBottom or AnimationTypes.MoveToLeft or AnimationTypes.MoveToRight:
                Add(Tweens.MoveLocal(place, Outside(item), length));
                break;
            case AnimationTypes.MoveToObject:
                // The target's position is read once, here; a target that moves on is not
                // followed.
                Add(Tweens.Move(place, Target().Position, length));
                Add(Tweens.Scale(place, ScaleToTarget(), length));
                // With a length of 1 the object stays opaque until 0.8 and is half clear at 1.
                AddWith(Ease.OutExpo, Fade(1, 0.5f, length / 5), length * 4 / 5);
                break;
            case AnimationTypes.Rotate:
                Add(Tweens.Rotate(place, item.Rotation, length));
                break;
            case AnimationTypes.TypeWriter:
                Add(Type(place.Get<Text>()!, length));
                break;
            case AnimationTypes.Popup:
                place.LocalScale = Vector3.One;
                Add(Tweens.Scale(place, PopupScale, length / 2));
                // Held back by the first half, so growing and shrinking don't overlap: with a
                // length of 0.4 each takes 0.2.
                Add(Tweens.Scale(place, 1, length / 2), length / 2);
                break;
            case AnimationTypes.ScaleIn:
                AddWith(Ease.OutExpo, Fade(0, 0.4f, length / 4));
                place.LocalScale = item.ScaleVector;
                Add(Tweens.Scale(place, 1, length));
                break;
            case AnimationTypes.MoveToObjectWithCurve:
                AddWith(Ease.InExpo, Fade(0, 1, MoveToCurveAlphaTime));
                Add(Tweens.Scale(place, ScaleToTarget(), length));
                Add(Fly(place, Target().Position, length));
                break;
        }

        // Uses the item's own ease, and its curve only if the ease asks for one and it is there.
        // The extra wait is added to the item's delay: 0.5 and 0.2 start the tween at 0.7.
        void Add(Tween tween, float after = 0)
        {
            if (item is { EaseType: Ease.Curve, AnimationCurve: { } curve }) tween.SetEase(curve);
            else tween.SetEase(item.EaseType);
            tweens.AddTween(tween.SetDelay(item.DelayTime + after));
        }

        // For side effects with a fixed ease, whatever the item has written down.
        void AddWith(Ease ease, Tween tween, float after = 0) => tweens.AddTween(tween.SetEase(ease).SetDelay(item.DelayTime + after));

        Tween Fade(float from, float to, float seconds)
        {
            var group = item.CanvasGroup;
            group.Alpha = from;
            return Tweens.Alpha(group, to, seconds);
        }

        Transform Target() =>
            item.MoveTargetObject?.Transform ?? throw new InvalidOperationException($"{this} has no target to move {item.TransitionObject} to.");

        // The scale at which the object is as high as its target: 50 over 100 gives 0.5. An object
        // without height keeps a scale of 1, which avoids dividing by zero.
        float ScaleToTarget()
        {
            var height = HeightOf(place);
            return height > 0 ? HeightOf(Target()) / height : 1;
        }
    }

    /// Where the object just can't be seen any more, on the side that its movement names.
    Vector3 Outside(TweenAnimationItem item)
    {
        var home = item.OriginalPosition;
        // Half the canvas plus the object's full size, counted from the parent's origin. A canvas
        // of 800 by 600 and an object of 100 by 50 give 500 and 350; only the axis of the movement
        // is replaced, the other stays at home.
        var away = _canvasRect.Size / 2 + (item.TransitionObject!.LayoutRect?.Size ?? Vector2.Zero);
        return item.AnimationType switch
        {
            AnimationTypes.MoveFromTop or AnimationTypes.MoveToTop => home with { Y = away.Y },
            AnimationTypes.MoveFromBottom or AnimationTypes.MoveToBottom => home with { Y = -away.Y },
            AnimationTypes.MoveFromLeft or AnimationTypes.MoveToLeft => home with { X = -away.X },
            _ => home with { X = away.X },
        };
    }

    static float HeightOf(Transform place) => (place as LayoutRect)?.Size.Y ?? 0;

    static Tween Type(Text text, float length)
    {
        var whole = text.Content;
        text.Content = "";
        // The time grows with the text: a length of 0.1 and 20 characters take 1 second. The clamp
        // keeps the cut within the text even if an ease overshoots.
        return Tweens.Value(0, whole.Length, length * whole.Length * 0.5, shown => text.Content = whole[..Math.Clamp((int)shown, 0, whole.Length)], text);
    }

    /// No two things fly the same way.
    static Tween Fly(Transform place, Vector3 to, float length)
    {
        var from = place.Position;
        var way = to - from;
        // At right angles to the way and equally long in the plane, so the draws below are shares
        // of the distance. For a way of (10, 0) the first point lies up to 3 along and 8 aside
        // from the start, the second up to 2.5 before the end and 2 aside.
        var side = new Vector3(way.Y, -way.X, 0);
        var nearStart = from + Draw(-0.3f, 0.3f) * way + Draw(-0.8f, 0.8f) * side;
        var nearEnd = to + Draw(-0.25f, 0) * way + Draw(-0.2f, 0.2f) * side;
        return Tweens.Path(place, from, nearStart, nearEnd, to, length);

        static float Draw(float min, float max) => min + Random.Shared.NextSingle() * (max - min);
    }
}

using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Whether an item moves one object, or all that an instantiator has made.
public enum TweenItemTypes
{
    AnimationItem,
    Instantiator,
}

public enum AnimationTypes
{
    None,
    ScaleUp,
    ScaleDown,
    AlphaUp,
    AlphaDown,
    MoveFromTop,
    MoveFromBottom,
    MoveFromLeft,
    MoveFromRight,
    MoveToTop,
    MoveToBottom,
    MoveToLeft,
    MoveToRight,
    MoveToObject,
    Rotate,
    TypeWriter,
    Popup,
    ScaleIn,
    MoveToObjectWithCurve,
}

/// One movement of a screen, written down by its template: what moves, how, how long and when.
public sealed class TweenAnimationItem
{
    List<TweenAnimationItem> _instantiatedItems = [];
    AlphaGroup? _canvasGroup;
    Quaternion _originalRotation;
    bool _originalStateSaved;

    /// The name by which code plays it.
    public string AnimationName { get; init; } = "";

    public TweenItemTypes TweenItemType { get; init; }

    public SceneObject? TransitionObject { get; set; }

    public AnimationTypes AnimationType { get; set; }

    public Ease EaseType { get; set; } = Ease.OutQuad;

    /// Used when the ease is a curve.
    public AnimationCurve? AnimationCurve { get; set; }

    public float AnimationLength { get; set; } = 1;

    public float DelayTime { get; set; }

    public TemplateInstantiatorBase? Instantiator { get; init; }

    /// Whether the delay grows from one created object to the next.
    public bool IterativeDelay { get; set; } = true;

    public SceneObject? MoveTargetObject { get; set; }

    /// Degrees that a turn ends at.
    public Vector3 Rotation { get; set; }

    /// Where ScaleIn begins.
    public Vector3 ScaleVector { get; set; }

    internal Vector3 OriginalPosition { get; private set; }

    internal AlphaGroup CanvasGroup => _canvasGroup ??= TransitionObject!.GetOrAddComponent<AlphaGroup>();

    public TweenAnimationItem() { }

    /// The same movement for another object.
    public TweenAnimationItem(SceneObject? transitionObject, TweenAnimationItem parameters, float delayTime)
    {
        TransitionObject = transitionObject;
        SetItemParameters(parameters, delayTime);
    }

    public void SetItemParameters(TweenAnimationItem from, float delayTime)
    {
        (AnimationType, EaseType, AnimationCurve) = (from.AnimationType, from.EaseType, from.AnimationCurve);
        (AnimationLength, DelayTime, MoveTargetObject) = (from.AnimationLength, delayTime, from.MoveTargetObject);
        (Rotation, ScaleVector) = (from.Rotation, from.ScaleVector);
    }

    /// Remembers where the object belongs, once.
    public void SaveOriginalState()
    {
        if (_originalStateSaved) return;
        (OriginalPosition, _originalRotation) = (TransitionObject!.Transform.LocalPosition, TransitionObject.Transform.Rotation);
        _originalStateSaved = true;
    }

    /// Puts the object back to where it belongs, whole and visible.
    public void ResetItem()
    {
        if (_originalStateSaved && TransitionObject != null)
        {
            TransitionObject.Transform.LocalPosition = OriginalPosition;
            TransitionObject.Transform.Rotation = _originalRotation;
        }
        ClearInstantiatedList();
        if (TransitionObject != null) TransitionObject.Transform.LocalScale = Vector3.One;
        if (_canvasGroup != null) _canvasGroup.Alpha = 1;
    }

    public void ClearInstantiatedList() => _instantiatedItems = [];

    /// An item for each object that the instantiator has made, kept until the list is cleared.
    public List<TweenAnimationItem> GetItemListFromInstantiator()
    {
        if (_instantiatedItems.Count > 0) return _instantiatedItems;
        IEnumerable<SceneObject?> made = Instantiator switch
        {
            TemplateInstantiator { InstantiatedObject: { } one } => [one],
            MultiTemplateInstantiator many => many.InstantiatedObjects,
            _ => [],
        };
        return _instantiatedItems = [.. made.Select((it, i) => new TweenAnimationItem(it, this, IterativeDelay ? DelayTime * i : DelayTime))];
    }

    /// After a movement by name: the object stays where it is, and the next movement begins from there.
    internal void ForgetState()
    {
        _originalStateSaved = false;
        _canvasGroup = null;
    }
}

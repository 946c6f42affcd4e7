using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Knows which template to copy under its own object.
public abstract class TemplateInstantiatorBase : Component
{
    public Template? TemplateToInstantiate { get; set; }

    public TemplateDictionary? TemplateDictionary { get; set; }

    public Template? GetObjectToInstantiate() => TemplateToInstantiate ?? TemplateDictionary?.First;

    protected SceneObject Copy(Template? template) =>
        (template ?? GetObjectToInstantiate() ?? throw new InvalidOperationException($"{this} has no template to copy.")).Instantiate(Transform);

    protected static T? ComponentOf<T>(SceneObject? copy) where T : class => copy == null ? null : copy as T ?? copy.Get<T>();
}

/// Makes one copy of a template, as large as its own rectangle if asked.
public class TemplateInstantiator : TemplateInstantiatorBase
{
    Vector2 _currentDimensions;

    public bool FitHeight { get; set; }

    public bool FitWidth { get; set; }

    public bool RefitOnSizeChange { get; set; }

    /// Makes the copy when the component is created.
    public bool AutoInstantiate { get; set; }

    public SceneObject? InstantiatedObject { get; private set; }

    public SceneObject InstantiateObject(Template? template = null)
    {
        var copy = InstantiatedObject = Copy(template);
        if (!FitHeight && !FitWidth) return copy;
        // The own rectangle has its final size only when the frame's layout is done.
        if (Object.Active) this.OnFrameEnd(Fit);
        else Fit();
        return copy;
    }

    /// The copy that exists, or a new one. Nothing if the component makes its copy itself: then it is the InstantiatedObject.
    public T? Instantiate<T>(Template? template = null) where T : class
    {
        if (AutoInstantiate) return null;
        if (InstantiatedObject == null)
        {
            InstantiateObject(template);
            Initialize<T>();
        }
        return ComponentOf<T>(InstantiatedObject);
    }

    public T? InstantiateByDictionary<T>(string reference) where T : class =>
        TemplateDictionary?.Get(reference) is { } template ? Instantiate<T>(template) : null;

    public void DestroyObject()
    {
        if (InstantiatedObject == null) return;
        Destroy(InstantiatedObject);
        ReleaseObject();
    }

    /// Forgets the copy and lets it live.
    public void ReleaseObject() => InstantiatedObject = null;

    protected virtual void Initialize<T>() where T : class { }

    protected virtual void AutoInitialize() { }

    protected override void OnCreate()
    {
        if (!AutoInstantiate) return;
        InstantiateObject();
        AutoInitialize();
    }

    protected override void OnSizeChanged()
    {
        if (RefitOnSizeChange && (FitHeight || FitWidth) && LayoutRect!.GetDimensions() != _currentDimensions) Fit();
    }

    void Fit()
    {
        if (InstantiatedObject?.LayoutRect is not { } copy) return;
        _currentDimensions = LayoutRect!.GetDimensions();
        copy.FitDimensions(_currentDimensions, FitHeight, FitWidth, zeroPosition: false);
    }
}

/// Makes any number of copies and keeps them in a list.
public class MultiTemplateInstantiator : TemplateInstantiatorBase
{
    readonly List<SceneObject> _copies = [];

    public IReadOnlyList<SceneObject> InstantiatedObjects => _copies;

    public T? InstantiateOneOfMany<T>(Template? template = null, int? siblingIndex = null) where T : class
    {
        var copy = Copy(template);
        if (siblingIndex is { } index)
        {
            copy.Transform.SiblingIndex = index;
            Layout.Run();
        }
        _copies.Add(copy);
        return ComponentOf<T>(copy);
    }

    public List<T?> InstantiateMany<T>(int count, Template? template = null) where T : class =>
        [.. Enumerable.Range(0, count).Select(_ => InstantiateOneOfMany<T>(template))];

    public T? InstantiateByDictionary<T>(string reference) where T : class =>
        TemplateDictionary?.Get(reference) is { } template ? InstantiateOneOfMany<T>(template) : null;

    public void DestroyObject(SceneObject obj)
    {
        Destroy(obj);
        _copies.Remove(obj);
    }

    public void DestroyAllObjects()
    {
        foreach (var copy in _copies) Destroy(copy);
        _copies.Clear();
    }

    public int GetObjectCount() => _copies.Count;

    /// Forgets the copies and lets them live.
    public void ClearObjects() => _copies.Clear();
}

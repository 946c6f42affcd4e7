namespace KestovarWords.Engine;

/// Gives the objects of a new tree what they ask for, before any of their callbacks runs.
public interface IInjector
{
    void InjectTree(SceneObject root);
}

/// Builds a fresh copy of a tree of objects each time it is asked: what others would draw in a scene editor stands here in code.
public abstract class Template
{
    protected abstract SceneObject Build();

    /// The bare tree, to be put into a larger one, which has it injected and woken with itself.
    public SceneObject Make() => SceneObject.BuildHeld(Build);

    /// Builds and injects the tree, places it under the parent, then lets its creation callbacks run.
    public SceneObject Instantiate(Transform? parent = null, IInjector? injector = null)
    {
        var root = Make();
        injector?.InjectTree(root);
        if (parent != null) root.Transform.SetParent(parent, keepWorld: false);
        root.Release();
        return root;
    }

    public T Instantiate<T>(Transform? parent = null, IInjector? injector = null) where T : class
    {
        var root = Instantiate(parent, injector);
        return root.GetInChildren<T>(includeInactive: true)
            ?? throw new InvalidOperationException($"{GetType().Name} builds no {typeof(T).Name}.");
    }
}

/// A template written as one function, for small things that need no class of their own.
public sealed class TemplateOf(Func<SceneObject> build) : Template
{
    protected override SceneObject Build() => build();
}

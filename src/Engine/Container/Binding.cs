namespace KestovarWords.Engine;

/// Says what stands behind one or several contracts, and how long it lives. Without more words it is
/// the contract's own class, made anew for everybody who asks.
public sealed class Binding
{
    enum Lifetime { Transient, Single, SingleAtStart }

    readonly Container _home;
    Lifetime _lifetime;
    object[]? _arguments;
    Func<Container, object?>? _source;
    bool _made;
    object? _single;

    internal List<Type> Contracts { get; } = [];

    internal string? Id { get; }

    internal Type Type { get; private set; }

    internal int Turn { get; private set; }

    internal bool AtStart => _lifetime == Lifetime.SingleAtStart;

    internal Binding(Container home, Type contract, string? id)
    {
        _home = home;
        Id = id;
        Type = contract;
        Contracts.Add(contract);
    }

    /// One more contract for the same object.
    public Binding Also<TContract>() => Also(typeof(TContract));

    public Binding Also(Type contract)
    {
        Contracts.Add(contract);
        return this;
    }

    public Binding To<T>() => To(typeof(T));

    public Binding To(Type type)
    {
        Type = type;
        return this;
    }

    public Binding ToInstance(object? instance)
    {
        if (instance is not null) To(instance.GetType());
        return From(container => container.Injected(instance));
    }

    public Binding ToFactory(Func<Container, object?> make) => From(make);

    /// The component found on the object, looked up for every request.
    public Binding ToComponentOf(SceneObject target) => From(container => container.Injected(
        target.Get(Type) ?? throw new ContainerException($"{target} has no {Type.Readable()}.")));

    public Binding ToComponentOfNewObject(string? name = null) => ToComponentOfCopy(new TemplateOf(() =>
    {
        var made = new SceneObject(name ?? Type.Name);
        made.Add(Type);
        return made;
    }));

    /// The component found on a fresh copy of the template.
    public Binding ToComponentOfCopy(Template template) => From(container => container.Instantiate(template, Type));

    /// Given to the object itself, and to nothing else that is made for it.
    public Binding WithArguments(params object[] arguments)
    {
        _arguments = arguments;
        return this;
    }

    /// One object for everybody, made by the container that holds the binding when first asked for.
    public Binding Single()
    {
        _lifetime = Lifetime.Single;
        return this;
    }

    /// One object for everybody, there from the start. Lower turns are made first, equal ones in binding order.
    public Binding SingleAtStart(int turn = 0)
    {
        _lifetime = Lifetime.SingleAtStart;
        Turn = turn;
        return this;
    }

    Binding From(Func<Container, object?> source)
    {
        _source = source;
        return this;
    }

    /// Two installers that bind the same class to a contract mean the same thing.
    internal bool IsTwinOf(Binding other) =>
        Type == other.Type && _source is null && other._source is null && _arguments is null && other._arguments is null;

    internal void Check()
    {
        if (!Type.IsInterface && Contracts.Find(contract => !contract.IsAssignableFrom(Type)) is { } broken)
            throw new ContainerException($"{Type.Readable()} is no {broken.Readable()}: it can't be bound to it.");
    }

    internal object? Get(Container asker)
    {
        if (_lifetime == Lifetime.Transient) return Make(asker);
        if (_made) return _single;
        if (_source is null) return Make(_home);
        Keep(Make(_home));
        return _single;
    }

    /// A single is known as soon as its constructor has run, so that two of them can refer to each other.
    internal void Keep(object? made)
    {
        if (_lifetime == Lifetime.Transient) return;
        _made = true;
        _single = made;
        if (Contracts.Contains(typeof(IDisposable)) && made is IDisposable disposable) _home.DisposeLater(disposable);
    }

    internal void Forget()
    {
        if (_lifetime == Lifetime.Transient) return;
        _made = false;
        if (_single is IDisposable disposable) _home.Forget(disposable);
        _single = null;
    }

    object? Make(Container maker)
    {
        var trail = maker.Trail;
        trail.Enter(this, Type, single: _lifetime != Lifetime.Transient, fresh: false);
        try
        {
            return _source is null ? maker.Make(Type, _arguments, this) : _source(maker);
        }
        finally
        {
            trail.Leave();
        }
    }
}

using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace KestovarWords.Engine;

/// Makes objects and gives them what they ask for: constructor, then members marked with [Inject], then a
/// method called `Construct`. One for the application, one below it for each scene. Main thread only.
public sealed class Container : IInjector, IDisposable
{
    readonly Dictionary<(Type, string?), List<Binding>> _bindings = [];
    readonly List<IDisposable> _disposables = [];
    readonly List<Binding> _starters = [];
    List<Binding> _new = [];
    bool _disposed;

    public string Name { get; }

    public Container? Parent { get; }

    internal Trail Trail { get; }

    /// Whether the objects that this container's bindings put into the scene outlive it.
    public bool KeepsObjectsOnSceneLoad { get; init; }

    public Container(string name, Container? parent = null)
    {
        Name = name;
        Parent = parent;
        Trail = parent?.Trail ?? new Trail();
    }

    /// The container of a scene whose tree stands: its installers run in tree order, then what must be there from the start is made.
    public static Container ForScene(Scene scene, Container? parent)
    {
        var container = new Container(scene.Name, parent);
        scene.Injector = container;
        foreach (var installer in scene.Roots.ToArray().SelectMany(root => root.GetAllInChildren<InstallerComponent>(includeInactive: true)))
            container.Install(installer);
        container.Start();
        return container;
    }

    public void Install(IInstaller installer) => installer.InstallBindings(this);

    public Binding Bind<T>(string? id = null) => Bind(typeof(T), id);

    public Binding Bind<TContract, T>(string? id = null) where T : TContract => Bind(typeof(TContract), id).To<T>();

    public Binding Bind(Type contract, string? id = null)
    {
        var binding = new Binding(this, contract, id);
        _new.Add(binding);
        return binding;
    }

    /// Binds a class to itself and all its interfaces: one object behind all of them.
    public Binding BindAll<T>() => typeof(T).GetInterfaces().Aggregate(Bind<T>(), (binding, contract) => binding.Also(contract));

    /// Binds a pool by its own class; the statement returned says where its items come from.
    public Binding BindPool<TPool, TItem>() where TPool : MemoryPool<TItem> where TItem : class
    {
        var items = new Binding(this, typeof(TItem), null);
        Bind<TPool>().ToFactory(container =>
        {
            var pool = container.Create<TPool>();
            pool.MakeItem = () => (TItem)items.Get(this)!;
            return pool;
        }).Single();
        return items;
    }

    public Binding Rebind<T>(string? id = null)
    {
        Unbind<T>(id);
        return Bind<T>(id);
    }

    public void Unbind<T>(string? id = null) => Unbind(typeof(T), id);

    public void Unbind(Type contract, string? id = null)
    {
        TakeIn();
        if (!_bindings.Remove((contract, id), out var gone)) return;
        _starters.RemoveAll(binding => gone.Contains(binding) && !_bindings.Values.Any(others => others.Contains(binding)));
    }

    /// Makes the singles that must be there from the start, turn by turn.
    public void Start()
    {
        TakeIn();
        foreach (var binding in _starters.OrderBy(static binding => binding.Turn).ToArray()) binding.Get(this);
        _starters.Clear();
    }

    public T Resolve<T>(string? id = null) => (T)Resolve(typeof(T), id)!;

    public object? Resolve(Type contract, string? id = null) =>
        TryResolve(contract, id, out var found)
            ? found
            : throw new ContainerException($"Nothing is bound to {contract.Readable()}{(id is null ? "" : $" with the identifier \"{id}\"")} in {Names}.{Trail.Askers()}");

    /// The parameter object is there for this one creation and for everything made during it.
    public T ResolveWith<T, TParameter>(TParameter parameter)
    {
        Trail.EnterParameter(this, typeof(TParameter), parameter);
        try
        {
            return Resolve<T>();
        }
        finally
        {
            Trail.Leave();
        }
    }

    public bool TryResolve<T>([MaybeNullWhen(false)] out T found)
    {
        var done = TryResolve(typeof(T), null, out var value);
        found = done ? (T)value! : default;
        return done;
    }

    /// Everything bound to the contract, in binding order, the parent's first.
    public List<T> ResolveAll<T>() => (List<T>)ResolveAll(this, typeof(T));

    /// Makes an object of a class that need not be bound. The arguments go to the object itself.
    public T Create<T>(params object[] arguments)
    {
        Trail.Enter(typeof(T), typeof(T), single: false, fresh: arguments.Length > 0);
        try
        {
            return (T)Make(typeof(T), arguments, null);
        }
        finally
        {
            Trail.Leave();
        }
    }

    /// Gives an object made elsewhere what it asks for.
    public void Inject(object target) => Fill(target, Recipe.Of(target.GetType()), null);

    public void InjectTree(SceneObject root)
    {
        for (var i = 0; i < root.Components.Count; i++) Injected(root.Components[i]);
        for (var i = 0; i < root.Transform.ChildCount; i++) InjectTree(root.Transform[i].Object);
    }

    /// Disposes the singles that are bound as `IDisposable`, the youngest first: it may still need the older ones.
    public void Dispose()
    {
        if (_disposed) return;
        while (_disposables.Count > 0)
        {
            var last = _disposables[^1];
            _disposables.RemoveAt(_disposables.Count - 1);
            try
            {
                last.Dispose();
            }
            catch (Exception error)
            {
                Log.Exception(error, last);
            }
        }
        _disposed = true;
        _bindings.Clear();
    }

    internal void DisposeLater(IDisposable disposable) => _disposables.Add(disposable);

    internal void Forget(IDisposable disposable) => _disposables.Remove(disposable);

    internal bool IsWithin(Container home)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at == home)
                return true;
        return false;
    }

    /// A component of a scene may be handed out before its own turn has come.
    internal object? Injected(object? instance)
    {
        if (instance is not Component { Injected: false } component) return instance;
        component.Injected = true;
        Inject(component);
        return instance;
    }

    internal object Instantiate(Template template, Type wanted)
    {
        var copy = template.Instantiate(parent: null, this);
        if (KeepsObjectsOnSceneLoad) copy.KeepOnSceneLoad();
        return copy.GetAllInChildren<Component>(includeInactive: true).FirstOrDefault(wanted.IsInstanceOfType)
            ?? throw new ContainerException($"{template.GetType().Name} builds no {wanted.Readable()}.{Trail.Askers()}");
    }

    internal object Make(Type type, object[]? arguments, Binding? binding)
    {
        var recipe = Recipe.Of(type);
        var rest = arguments is { Length: > 0 } ? arguments.ToList() : null;
        var made = recipe.Constructor.Invoke(Grant(recipe.ConstructorWishes, rest).AsSpan());
        binding?.Keep(made);
        try
        {
            Fill(made, recipe, rest);
        }
        catch
        {
            binding?.Forget();
            throw;
        }
        return rest is { Count: > 0 }
            ? throw new ContainerException($"{type.Readable()} has no use for the argument {rest[0].GetType().Readable()}.")
            : made;
    }

    void Fill(object target, Recipe recipe, List<object>? arguments)
    {
        foreach (var (wish, set) in recipe.Members) set(target, Grant(wish, arguments));
        foreach (var (method, wishes) in recipe.Methods) method.Invoke(target, Grant(wishes, arguments).AsSpan());
    }

    object?[] Grant(Wish[] wishes, List<object>? arguments)
    {
        if (wishes.Length == 0) return [];
        var granted = new object?[wishes.Length];
        for (var i = 0; i < wishes.Length; i++) granted[i] = Grant(wishes[i], arguments);
        return granted;
    }

    object? Grant(in Wish wish, List<object>? arguments)
    {
        if (arguments?.Find(wish.Type.IsInstanceOfType) is { } argument)
        {
            arguments.Remove(argument);
            return argument;
        }
        if (!wish.Optional) return Resolve(wish.Type, wish.Id);
        return TryResolve(wish.Type, wish.Id, out var found) ? found : wish.Default;
    }

    bool TryResolve(Type contract, string? id, out object? found)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (id is null && Trail.FindParameter(contract, this, out found)) return true;
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at.Own(contract, id) is not { Count: > 0 } own) continue;
            if (own.Count > 1)
                throw new ContainerException($"{contract.Readable()} is bound {own.Count} times in {at.Name}: ask for all of them, or for one by its identifier.{Trail.Askers()}");
            found = own[0].Get(this);
            return true;
        }
        if (contract == typeof(Container)) found = this;
        else if (ListItem(contract) is { } item) found = contract.IsArray ? ToArray(ResolveAll(this, item), item) : ResolveAll(this, item);
        else found = null;
        return found is not null;
    }

    IList ResolveAll(Container asker, Type contract)
    {
        var all = Parent?.ResolveAll(asker, contract) ?? (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(contract))!;
        foreach (var binding in Own(contract, null)?.ToArray() ?? []) all.Add(binding.Get(asker));
        return all;
    }

    List<Binding>? Own(Type contract, string? id)
    {
        if (_new.Count > 0) TakeIn();
        return _bindings.GetValueOrDefault((contract, id));
    }

    /// Statements are complete only after the installer's line has ended, so they are taken in when first needed.
    void TakeIn()
    {
        var statements = _new;
        _new = [];
        foreach (var statement in statements)
        {
            statement.Check();
            var lists = statement.Contracts.Distinct().Select(ListOf).ToArray();
            var binding = lists.SelectMany(list => list).FirstOrDefault(statement.IsTwinOf) ?? statement;
            foreach (var list in lists)
                if (!list.Contains(binding))
                    list.Add(binding);
            if (binding.AtStart && !_starters.Contains(binding)) _starters.Add(binding);

            List<Binding> ListOf(Type contract) =>
                _bindings.TryGetValue((contract, statement.Id), out var list) ? list : _bindings[(contract, statement.Id)] = [];
        }
    }

    string Names => Parent is null ? Name : $"{Name} or {Parent.Names}";

    static Type? ListItem(Type type)
    {
        if (type.IsSZArray) return type.GetElementType();
        if (!type.IsGenericType) return null;
        var item = type.GetGenericArguments()[0];
        return type.GetGenericArguments().Length == 1 && type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) ? item : null;
    }

    static Array ToArray(IList list, Type item)
    {
        var array = Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }
}

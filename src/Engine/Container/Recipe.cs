/*
 * Finds out by reflection what a class wants injected: its constructor's parameters, its marked
 * fields and properties, and the parameters of its `Construct` methods. `Of` hands out one cached
 * recipe per type, whose members and methods are read at creation, level by level from the base
 * class down. The constructor is chosen only when first asked for. The container passes the
 * constructor's wishes to the invoker by position, then sets the members, then calls the methods.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace KestovarWords.Engine;

/// What a type asks for: read once by reflection, used for every object of it.
sealed class Recipe
{
    /// <summary>
    /// Inherited members are left out because `Read` visits each level by itself; that also reaches
    /// private members of base classes, which reflection on the derived type would not list.
    /// </summary>
    const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Recipe> Known = new();

    readonly Type _type;
    readonly Lazy<(ConstructorInvoker Invoker, Wish[] Wishes)> _constructor;

    public List<(Wish Wish, Action<object, object?> Set)> Members { get; } = [];

    /// The methods called `Construct`, the base class's first.
    public List<(MethodInvoker Invoker, Wish[] Wishes)> Methods { get; } = [];

    public ConstructorInvoker Constructor => _constructor.Value.Invoker;

    public Wish[] ConstructorWishes => _constructor.Value.Wishes;

    Recipe(Type type)
    {
        _type = type;
        // Delayed because `Container.Inject` fills objects that exist already: their class may
        // have no constructor that can be chosen, and must not fail for it.
        _constructor = new(FindConstructor);
        foreach (var level in Ancestry(type)) Read(level);
    }

    public static Recipe Of(Type type) => Known.GetOrAdd(type, static type => new Recipe(type));

    static IEnumerable<Type> Ancestry(Type type)
    {
        // The stack turns the climb around: for C : B : Component it yields B, then C.
        var levels = new Stack<Type>();
        for (var level = type; level is not null && level != typeof(object) && level != typeof(Component); level = level.BaseType) levels.Push(level);
        return levels;
    }

    void Read(Type level)
    {
        foreach (var field in level.GetFields(OwnMembers))
            if (field.GetCustomAttribute<InjectAttribute>() is { } mark)
                Members.Add((new Wish(field.FieldType, mark.Id), field.SetValue));
        foreach (var property in level.GetProperties(OwnMembers))
            if (property.GetCustomAttribute<InjectAttribute>() is { } mark)
                Members.Add((new Wish(property.PropertyType, mark.Id), property.SetValue));
        // An override has been found with the method that it overrides.
        foreach (var method in level.GetMethods(OwnMembers))
            if (method.Name == "Construct" && method.GetBaseDefinition() == method)
                Methods.Add((MethodInvoker.Create(method), WishesOf(method)));
    }

    (ConstructorInvoker, Wish[]) FindConstructor()
    {
        if (_type.IsAbstract) throw new ContainerException($"{_type.Readable()} is abstract: bind it to a class that can be made.");
        var all = _type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        var open = all.Where(constructor => constructor.IsPublic).ToArray();
        // A marked constructor wins, even a private one; then the only public one, then the only
        // one there is. Two public ones without a mark end in the exception.
        var found = all.SingleOrDefault(constructor => constructor.IsDefined(typeof(InjectAttribute)))
            ?? (open.Length == 1 ? open[0] : all.Length == 1 ? all[0] : null)
            ?? throw new ContainerException($"{_type.Readable()} has {all.Length} constructors: mark the one to use with [Inject].");
        return (ConstructorInvoker.Create(found), WishesOf(found));
    }

    static Wish[] WishesOf(MethodBase method) =>
        [.. method.GetParameters().Select(parameter => new Wish(
            parameter.ParameterType, parameter.GetCustomAttribute<InjectAttribute>()?.Id, parameter.HasDefaultValue, parameter.DefaultValue))];
}

/// One thing that a type asks for. What has a default value is optional.
readonly record struct Wish(Type Type, string? Id, bool Optional = false, object? Default = null);

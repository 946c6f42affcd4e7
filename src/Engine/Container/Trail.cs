namespace KestovarWords.Engine;

/// What is being made right now, outermost first. It tells who asked when something is missing, finds
/// circles, and carries the parameter objects that exist for one creation only.
sealed class Trail
{
    readonly record struct Step(object? Key, Type Type, bool Fresh, Container? Home = null, object? Parameter = null);

    readonly List<Step> _steps = [];
    int _parameters;

    /// The key is the binding, or the type itself for what is made without one.
    public void Enter(object key, Type type, bool single, bool fresh)
    {
        if (!fresh)
            for (var i = _steps.Count - 1; i >= 0; i--)
            {
                if (_steps[i].Key == key) throw new ContainerException($"{type.Readable()} needs itself.{Askers()}");
                // New parameters or arguments may lead elsewhere, except to the one object that isn't there yet.
                if (_steps[i].Fresh && !single) break;
            }
        _steps.Add(new Step(key, type, fresh));
    }

    public void EnterParameter(Container home, Type type, object? parameter)
    {
        _steps.Add(new Step(null, type, Fresh: true, home, parameter));
        _parameters++;
    }

    public void Leave()
    {
        if (_steps[^1].Home is not null) _parameters--;
        _steps.RemoveAt(_steps.Count - 1);
    }

    /// A parameter object is seen by the container that was given it and by those below.
    public bool FindParameter(Type type, Container asked, out object? parameter)
    {
        parameter = null;
        if (_parameters == 0) return false;
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            if (_steps[i].Home is not { } home || _steps[i].Type != type || !asked.IsWithin(home)) continue;
            parameter = _steps[i].Parameter;
            return true;
        }
        return false;
    }

    public string Askers()
    {
        var askers = _steps.Where(step => step.Key is not null).Reverse().Select(step => step.Type.Readable()).ToArray();
        return askers.Length == 0 ? "" : $" Asked for by {string.Join(", for ", askers)}.";
    }
}

namespace KestovarWords.Engine;

/// What shows clips.
interface IAnimated
{
    void Advance(float seconds);
}

/// Drives animators and clip players of active objects, after the tweens.
static class Animations
{
    static ComponentList _players = null!;

    public static void Join(Component player) => _players.Add(player);

    public static void Leave(Component player) => _players.Remove(player);

    public static void Advance() => _players.Run();

    public static void Reset() => _players = new ComponentList(Advance);

    static void Advance(Component player)
    {
        try
        {
            ((IAnimated)player).Advance(Time.Delta);
        }
        catch (Exception error)
        {
            Log.Exception(error, player);
        }
    }
}

namespace KestovarWords.Engine;

/// Drives animators and clip players of active objects, after the tweens.
static class Animations
{
    static readonly List<Component> Players = [];

    public static void Join(Component player) => Players.Add(player);

    public static void Leave(Component player) => Players.Remove(player);

    public static void Advance()
    {
        for (var i = 0; i < Players.Count; i++)
        {
            if (!Players[i].ActiveAndEnabled) continue;
            try
            {
                if (Players[i] is Animator animator) animator.Advance(Time.Delta);
                else ((ClipPlayer)Players[i]).Advance(Time.Delta);
            }
            catch (Exception error)
            {
                Log.Exception(error, Players[i]);
            }
        }
    }

    public static void Reset() => Players.Clear();
}

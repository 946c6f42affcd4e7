using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Switches the player's input off as long as anybody has a reason for it.
public static class UIInput
{
    static readonly HashSet<string> LockReasons = [];

    public static bool IsEnabled => PointerInput.Enabled;

    public static void Disable(string reason)
    {
        if (LockReasons.Add(reason) && LockReasons.Count == 1) SetEnabled(false);
    }

    public static void Enable(string reason)
    {
        if (LockReasons.Remove(reason) && LockReasons.Count == 0) SetEnabled(true);
    }

    /// A press or drag in progress is dropped either way.
    public static void SetEnabled(bool enable)
    {
        PointerInput.Enabled = false;
        PointerInput.Enabled = enable;
    }
}

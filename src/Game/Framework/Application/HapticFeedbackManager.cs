namespace KestovarWords.Framework;

public enum HapticType
{
    None = 0,
    Selection,
    Success,
    Warning,
    Failure,
    LightImpact,
    MediumImpact,
    HeavyImpact,
}

/// Pulses that the player feels, where the device has something to feel them with.
public static class HapticFeedbackManager
{
    /// The device's motor; desktops have none.
    public static Action<HapticType>? Motor { get; set; }

    public static void Vibrate(HapticType type) => Motor?.Invoke(type);
}

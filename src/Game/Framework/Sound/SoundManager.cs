namespace KestovarWords.Framework;

/// Plays effects on the channels of the running game.
public interface ISoundChannels
{
    void Play(string sound, float? volume, float? pitch, bool? loop);

    void Fade(string sound);
}

/// Lets any part of the game be heard by the name of a sound. Silent while no channels are open.
public static class SoundManager
{
    public static ISoundChannels? Channels { get; set; }

    /// What is left out comes from the sound itself.
    public static void PlaySound(string sound, float? volume = null, float? pitch = null, bool? loop = null) => Channels?.Play(sound, volume, pitch, loop);

    /// Lets a sound that is playing die away.
    public static void FadeSound(string sound) => Channels?.Fade(sound);
}

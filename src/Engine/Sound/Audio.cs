namespace KestovarWords.Engine;

/// Says once a frame to the sound thread what all sources want to be heard.
static class Audio
{
    static readonly Lock Gate = new();
    static readonly List<Voice> Voices = [];
    static SoundThread? _thread;
    static bool _isPaused;
    static double _pausedAt;
    static double _missed;

    /// Seconds in which sound could be heard: they stand still while nobody sees the game.
    public static double Now => (_isPaused ? _pausedAt : Time.UnscaledNow) - _missed;

    public static Voice Join(AudioSource source)
    {
        var voice = new Voice(source);
        lock (Gate) Voices.Add(voice);
        _thread ??= new SoundThread();
        return voice;
    }

    public static void Leave(Voice voice)
    {
        lock (Gate) voice.Release();
        _thread?.Wake();
    }

    /// All that is wanted in a frame is said at once, so that what begins in it begins together.
    public static void Tell()
    {
        var changed = false;
        lock (Gate)
            foreach (var voice in Voices)
                if (!voice.IsReleased)
                    changed |= voice.Tell(voice.Source.Sound());
        if (changed) _thread?.Wake();
    }

    public static void SetPaused(bool paused)
    {
        lock (Gate)
        {
            if (paused) _pausedAt = Time.UnscaledNow;
            else _missed += Time.UnscaledNow - _pausedAt;
            _isPaused = paused;
            if (!paused)
                foreach (var voice in Voices)
                    if (!voice.IsReleased)
                        voice.Source.Rejoin();
        }
        _thread?.Wake();
    }

    public static void Reset()
    {
        lock (Gate)
        {
            foreach (var voice in Voices) voice.Release();
            (_isPaused, _missed) = (false, 0);
        }
        _thread?.Wake();
    }

    /// Gives the last sounds of a closing game a moment to fade.
    public static void WaitUntilClosed() => _thread?.WaitUntilClosed();

    /// For the sound thread: fills in all voices and those that begin or end something. False if nothing shall be heard.
    public static bool Listen(List<Voice> all, List<Voice> turning)
    {
        all.Clear();
        turning.Clear();
        lock (Gate)
        {
            all.AddRange(Voices);
            foreach (var voice in Voices)
                if (voice.Listen())
                    turning.Add(voice);
            Voices.RemoveAll(static voice => voice.IsReleased);
            return Voices.Count > 0 && !_isPaused;
        }
    }
}

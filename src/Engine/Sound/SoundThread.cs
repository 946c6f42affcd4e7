namespace KestovarWords.Engine;

/// Keeps the streams of all sources filled a little ahead, so that neither a slow frame nor a garbage collection is heard.
/// Without a device it sleeps, and the game goes on silently.
sealed class SoundThread
{
    const int BufferSize = AudioClip.Rate * AudioClip.FrameSize / 4;
    const int MillisecondsBetweenMeals = 100;

    /// Only a device that is slow to open or close takes more than a moment.
    const int PatienceMilliseconds = 1000;

    readonly AutoResetEvent _changed = new(false);
    readonly ManualResetEventSlim _closed = new(true);
    readonly byte[] _buffer = new byte[BufferSize];
    readonly List<Voice> _voices = [];
    readonly List<Voice> _turning = [];
    readonly List<SpeakerStream> _starting = [];
    Speakers? _speakers;

    public SoundThread() => new Thread(Run) { IsBackground = true, Name = "Sound" }.Start();

    public void Wake() => _changed.Set();

    public void WaitUntilClosed() => _closed.Wait(PatienceMilliseconds);

    void Run()
    {
        try
        {
            var isOpen = false;
            while (true)
            {
                // Before it is known whether anything shall be heard: who waits must not miss a device that is just being opened.
                _closed.Reset();
                if (Audio.Listen(_voices, _turning))
                {
                    if (!isOpen) _speakers = Speakers.Open();
                    isOpen = true;
                    if (_speakers is not null) Play(_speakers);
                }
                else
                {
                    if (_speakers is not null) Close(_speakers);
                    (_speakers, isOpen) = (null, false);
                    _closed.Set();
                }
                _changed.WaitOne(_voices.Exists(static voice => voice.IsFeeding) ? MillisecondsBetweenMeals : Timeout.Infinite);
            }
        }
        catch (Exception error)
        {
            // Better a silent game than none.
            Log.Exception(error);
            _closed.Set();
        }
    }

    void Play(Speakers speakers)
    {
        _starting.Clear();
        foreach (var voice in _turning)
            if (voice.Turn(speakers) is { } stream)
                _starting.Add(stream);
        speakers.FadeOutCuts();
        foreach (var voice in _voices)
        {
            if (voice.IsOver) voice.Close(speakers);
            else voice.Feed(_buffer);
        }
        if (_starting.Count > 0) speakers.Start(_starting);
    }

    void Close(Speakers speakers)
    {
        foreach (var voice in _voices) voice.Close(speakers);
        speakers.FadeOutCuts();
        speakers.Dispose();
    }
}

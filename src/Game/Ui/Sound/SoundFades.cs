using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Lets sources swell and die away. A source has one fade at a time; a new one takes over, and the source's own volume outlives them all.
sealed class SoundFades
{
    sealed record Fade(AudioSource Source, float Volume, float Seconds, bool Rises);

    readonly List<Fade> _fades = [];

    /// Plays the source from silence up to its volume.
    public void In(AudioSource source, float seconds)
    {
        Begin(source, seconds, rises: true);
        source.Volume = 0;
        source.Play();
    }

    /// Lowers the source from where it is, stops it, and gives it its volume back.
    public void Out(AudioSource source, float seconds) => Begin(source, seconds, rises: false);

    /// Ends the fade of a source at once.
    public void End(AudioSource source) => source.Volume = Take(source);

    /// A running fade goes on from the same share of the new volume.
    public void SetVolume(AudioSource source, float volume)
    {
        var running = _fades.FindIndex(fade => fade.Source == source);
        if (running < 0)
        {
            source.Volume = volume;
            return;
        }
        var before = _fades[running].Volume;
        source.Volume = before > 0 ? source.Volume / before * volume : 0;
        _fades[running] = _fades[running] with { Volume = volume };
    }

    public void Advance(float seconds)
    {
        for (var i = _fades.Count - 1; i >= 0; i--)
        {
            var (source, volume, length, rises) = _fades[i];
            var step = volume * seconds / length;
            source.Volume = rises ? Math.Min(source.Volume + step, volume) : Math.Max(source.Volume - step, 0);
            if (source.Volume != (rises ? volume : 0)) continue;
            _fades.RemoveAt(i);
            if (rises) continue;
            source.Stop();
            source.Volume = volume;
        }
    }

    void Begin(AudioSource source, float seconds, bool rises) => _fades.Add(new Fade(source, Take(source), seconds, rises));

    /// The source's own volume; its fade is over.
    float Take(AudioSource source)
    {
        var running = _fades.FindIndex(fade => fade.Source == source);
        if (running < 0) return source.Volume;
        var volume = _fades[running].Volume;
        _fades.RemoveAt(running);
        return volume;
    }
}

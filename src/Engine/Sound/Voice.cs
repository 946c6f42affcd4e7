using System.Runtime.InteropServices;

namespace KestovarWords.Engine;

/// What a source wants to be heard. With another start, the clip begins anew at the position, in seconds.
readonly record struct Sounding(int Start, AudioClip? Clip, double Position, bool Loops, float Gain, float Speed);

/// The sound thread's side of a source: one native stream, made once, that is kept filled a little ahead.
sealed class Voice(AudioSource source)
{
    const double SecondsAhead = 0.5;
    const int FadeFrames = 240;

    Sounding _wanted;
    Sounding _current;
    SpeakerStream? _stream;
    int _frame;
    bool _fadesIn;

    public AudioSource Source => source;

    /// Whether the source is gone for good.
    public bool IsReleased { get; private set; }

    /// Whether the sound thread has heard that the source is gone: one that goes while its sound is being started is still started.
    public bool IsOver { get; private set; }

    /// Whether there is more of the clip to come.
    public bool IsFeeding { get; private set; }

    /// Takes note of what the source wants. True if that has changed.
    public bool Tell(in Sounding wanted)
    {
        if (wanted == _wanted) return false;
        _wanted = wanted;
        return true;
    }

    public void Release()
    {
        IsReleased = true;
        _wanted = default;
    }

    /// Takes over what is wanted. True if a clip begins or ends with it.
    public bool Listen()
    {
        var turns = _wanted.Start != _current.Start || _wanted.Clip != _current.Clip;
        _current = _wanted;
        IsOver = IsReleased;
        return turns;
    }

    /// Ends what the stream plays, and gives it back if something else begins on it.
    public SpeakerStream? Turn(Speakers speakers)
    {
        if (_stream is not null) speakers.Cut(_stream);
        IsFeeding = _current.Clip is not null;
        if (!IsFeeding) return null;
        _frame = (int)(_current.Position * AudioClip.Rate);
        if (_current.Loops) _frame %= _current.Clip!.Frames;
        // The beginning of a loop rings with what goes on from its end.
        _fadesIn = _frame > 0 || _current.Clip!.Loops;
        return _stream ??= new SpeakerStream();
    }

    public void Feed(Span<byte> buffer)
    {
        if (_stream is null) return;
        _stream.Set(_current.Gain, _current.Speed);
        while (IsFeeding && _stream.QueuedSeconds < SecondsAhead * Math.Max(1, _current.Speed))
        {
            var read = buffer[.._current.Clip!.Read(_frame, buffer)];
            if (_fadesIn) FadeIn(MemoryMarshal.Cast<byte, short>(read));
            _fadesIn = false;
            _stream.Put(read);
            _frame += read.Length / AudioClip.FrameSize;
            if (_frame < _current.Clip.Frames && read.Length > 0) continue;
            _frame = 0;
            IsFeeding = _current.Loops && read.Length > 0;
            if (!IsFeeding) _stream.End();
        }
    }

    public void Close(Speakers speakers)
    {
        if (_stream is null) return;
        speakers.Cut(_stream);
        _stream.Dispose();
        _stream = null;
        IsFeeding = false;
    }

    static void FadeIn(Span<short> samples)
    {
        for (var i = 0; i < samples.Length && i < FadeFrames * 2; i++) samples[i] = (short)(samples[i] * (i / 2) / FadeFrames);
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace KestovarWords.Engine;

/// The device on which players hear the game. It mixes any number of streams.
sealed unsafe class Speakers : IDisposable
{
    /// Few enough that a letter sounds when it is touched, and enough that a busy machine keeps up.
    const string FramesAtOnce = "2048";
    const int FadeFrames = 256;
    const int Channels = 2;

    internal static readonly SDL_AudioSpec Clips = new() { format = SDL_AUDIO_S16, channels = Channels, freq = AudioClip.Rate };
    static readonly SDL_AudioSpec Mix = new() { format = SDL_AUDIO_F32, channels = Channels, freq = AudioClip.Rate };

    readonly SDL_AudioDeviceID _device;
    readonly SDL_AudioStream* _fades;
    readonly float[] _cut = new float[FadeFrames * Channels];
    readonly float[] _fade = new float[FadeFrames * Channels];
    bool _hasFade;

    Speakers(SDL_AudioDeviceID device)
    {
        _device = device;
        fixed (SDL_AudioSpec* mix = &Mix) _fades = SDL_CreateAudioStream(mix, mix);
        SDL_BindAudioStream(_device, _fades);
        // A cut must be over before the device asks for its next samples. The first one is slow, so it comes before there is anything to hear.
        using var silence = new SpeakerStream();
        Cut(silence);
    }

    /// Null where nothing can be heard.
    public static Speakers? Open()
    {
        QuietenAlsa();
        // The name beside the game's slider in the system's volume control.
        SDL_SetAppMetadataProperty(SDL_PROP_APP_METADATA_NAME_STRING, Application.ProductName);
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, FramesAtOnce);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        fixed (SDL_AudioSpec* mix = &Mix)
        {
            var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, mix);
            if (device != 0) return new Speakers(device);
        }
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    /// The first samples of all of them are heard at the same instant.
    public void Start(List<SpeakerStream> streams)
    {
        var handles = stackalloc SDL_AudioStream*[streams.Count];
        for (var i = 0; i < streams.Count; i++) handles[i] = streams[i].Handle;
        SDL_BindAudioStreams(_device, handles, streams.Count);
    }

    /// Takes a stream off the device and empties it. A sound that stops dead would click, so the next moment of it fades.
    public void Cut(SpeakerStream stream)
    {
        SDL_UnbindAudioStream(stream.Handle);
        fixed (SDL_AudioSpec* mix = &Mix) SDL_SetAudioStreamFormat(stream.Handle, null, mix);
        int bytes;
        fixed (float* cut = _cut) bytes = SDL_GetAudioStreamData(stream.Handle, (nint)cut, _cut.Length * sizeof(float));
        for (var i = 0; i < bytes / sizeof(float); i++) _fade[i] += _cut[i] * (FadeFrames - i / Channels) / FadeFrames;
        _hasFade |= bytes > 0;
        SDL_ClearAudioStream(stream.Handle);
    }

    public void FadeOutCuts()
    {
        if (!_hasFade) return;
        fixed (float* fade = _fade) SDL_PutAudioStreamData(_fades, (nint)fade, _fade.Length * sizeof(float));
        Array.Clear(_fade);
        _hasFade = false;
    }

    public void Dispose()
    {
        for (var i = 0; i < 50 && SDL_GetAudioStreamQueued(_fades) > 0; i++) SDL_Delay(1);
        SDL_CloseAudioDevice(_device);
        SDL_DestroyAudioStream(_fades);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// On a machine without a sound card, the system's library would complain on standard error.
    static void QuietenAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }
}

/// What one source plays on the speakers.
sealed unsafe class SpeakerStream : IDisposable
{
    internal SDL_AudioStream* Handle { get; }

    public SpeakerStream()
    {
        fixed (SDL_AudioSpec* clips = &Speakers.Clips) Handle = SDL_CreateAudioStream(clips, clips);
    }

    public double QueuedSeconds => (double)SDL_GetAudioStreamQueued(Handle) / (AudioClip.Rate * AudioClip.FrameSize);

    /// Counts at once, also for what is already queued.
    public void Set(float gain, float speed)
    {
        SDL_SetAudioStreamGain(Handle, gain);
        SDL_SetAudioStreamFrequencyRatio(Handle, Math.Clamp(speed, 0.01f, 100));
    }

    public void Put(ReadOnlySpan<byte> samples)
    {
        fixed (byte* start = samples) SDL_PutAudioStreamData(Handle, (nint)start, samples.Length);
    }

    /// No more will come: lets out what waits for its neighbour.
    public void End() => SDL_FlushAudioStream(Handle);

    public void Dispose() => SDL_DestroyAudioStream(Handle);
}

using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;

namespace KestovarWords.Engine.Tests;

/// Lets a test hear what was really played: steps its loop in real time with a file in place of the speakers.
public sealed class Recording : IDisposable
{
    public const int Rate = 48000;

    const double Frame = 1.0 / 60;

    readonly GameLoop _loop;
    readonly string _file = Path.GetTempFileName();
    bool _isHeard;

    int FramesSoFar => (int)(new FileInfo(_file).Length / (2 * sizeof(float)));

    public Recording(GameLoop loop)
    {
        _loop = loop;
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, "disk", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, _file, SDL_HintPriority.SDL_HINT_OVERRIDE);
    }

    /// Plays for a while and gives back which frames of the recording that was.
    public Range Play(double seconds)
    {
        if (!_isHeard) WaitForSound();
        var start = FramesSoFar;
        var clock = Stopwatch.StartNew();
        for (var i = 1; i <= seconds / Frame; i++)
        {
            _loop.Step((float)Frame);
            var early = i * Frame - clock.Elapsed.TotalSeconds;
            if (early > 0) Thread.Sleep(TimeSpan.FromSeconds(early));
        }
        // A busy machine records later than it plays.
        while (FramesSoFar - start < 0.95 * seconds * Rate && clock.Elapsed.TotalSeconds < seconds + 3)
        {
            _loop.Step((float)Frame);
            Thread.Sleep(5);
        }
        return start..FramesSoFar;
    }

    /// A busy machine may open its speakers late. Time counts from the first sound.
    void WaitForSound()
    {
        _isHeard = true;
        var clock = Stopwatch.StartNew();
        while (File.ReadAllBytes(_file).All(static part => part == 0) && clock.Elapsed.TotalSeconds < 3)
        {
            _loop.Step((float)Frame);
            Thread.Sleep(TimeSpan.FromSeconds(Frame));
        }
    }

    /// Ends the game and gives back all that was heard.
    public (float[] Left, float[] Right) Hear()
    {
        _loop.Quit();
        var samples = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(_file));
        var (left, right) = (new float[samples.Length / 2], new float[samples.Length / 2]);
        for (var i = 0; i < left.Length; i++) (left[i], right[i]) = (samples[i * 2], samples[i * 2 + 1]);
        return (left, right);
    }

    /// A clip whose frames are computed, as a file on disk.
    public static AudioClip Clip(double seconds, Func<double, (double Left, double Right)> sample, string name = "Tone")
    {
        var folder = Directory.CreateTempSubdirectory();
        var path = Path.Combine(folder.FullName, name + ".wav");
        var frames = (int)(seconds * Rate);
        using (var file = new BinaryWriter(File.Create(path)))
        {
            file.Write("RIFF"u8);
            file.Write(36 + frames * 4);
            file.Write("WAVEfmt "u8);
            foreach (var number in (int[])[16, 0x20001, Rate, Rate * 4, 0x100004]) file.Write(number);
            file.Write("data"u8);
            file.Write(frames * 4);
            for (var i = 0; i < frames; i++)
            {
                var (left, right) = sample((double)i / Rate);
                file.Write((short)(left * short.MaxValue));
                file.Write((short)(right * short.MaxValue));
            }
        }
        var clip = AudioClip.Load(path);
        folder.Delete(recursive: true);
        return clip;
    }

    public void Dispose()
    {
        // The next test's sounds must not land in this file.
        _loop.Quit();
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        File.Delete(_file);
    }
}

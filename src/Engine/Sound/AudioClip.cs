using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace KestovarWords.Engine;

/// A recorded sound. It stays in its file and is read while it plays, so that minutes of music take no memory.
public sealed class AudioClip
{
    internal const int Rate = 48000;
    internal const int FrameSize = 4;

    readonly SafeFileHandle _file;
    long _dataStart;

    /// The name of its file without ending.
    public string Name { get; }

    /// In seconds.
    public float Length => (float)Frames / Rate;

    /// Whether it is recorded to go round without a seam.
    public bool Loops { get; private set; }

    internal int Frames { get; private set; }

    AudioClip(string path)
    {
        Name = Path.GetFileNameWithoutExtension(path);
        _file = File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
    }

    /// Opens a WAV file of 48,000 stereo frames a second with 16 bits.
    public static AudioClip Load(string path)
    {
        var clip = new AudioClip(path);
        if (!clip.ReadHeader()) throw new InvalidDataException($"{path} is no WAV file of 48 kHz, stereo, 16 bits.");
        return clip;
    }

    /// Copies what follows a frame and returns how many bytes there were.
    internal int Read(int frame, Span<byte> buffer)
    {
        var left = Math.Max(0, Frames - frame) * (long)FrameSize;
        var count = RandomAccess.Read(_file, left < buffer.Length ? buffer[..(int)left] : buffer, _dataStart + frame * (long)FrameSize);
        return count - count % FrameSize;
    }

    bool ReadHeader()
    {
        Span<byte> head = stackalloc byte[8];
        Span<byte> format = stackalloc byte[16];
        Span<byte> loop = stackalloc byte[32];
        var known = false;
        for (long at = 12; RandomAccess.Read(_file, head, at) == head.Length; at += head.Length + BinaryPrimitives.ReadUInt32LittleEndian(head[4..]))
        {
            var body = at + head.Length;
            if (head.StartsWith("fmt "u8))
            {
                RandomAccess.Read(_file, format, body);
                known = format.StartsWith((ReadOnlySpan<byte>)[1, 0, 2, 0]) && BinaryPrimitives.ReadInt32LittleEndian(format[4..]) == Rate && format[14] == 16;
            }
            else if (head.StartsWith("smpl"u8))
            {
                RandomAccess.Read(_file, loop, body);
                Loops = BinaryPrimitives.ReadInt32LittleEndian(loop[28..]) > 0;
            }
            else if (head.StartsWith("data"u8))
            {
                _dataStart = body;
                Frames = BinaryPrimitives.ReadInt32LittleEndian(head[4..]) / FrameSize;
                return known && Frames > 0;
            }
        }
        return false;
    }
}

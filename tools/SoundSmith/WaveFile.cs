namespace KestovarWords.SoundSmith;

/// Writes a sound so that every player can open it: 16 bits, with a mark for the player if it is a loop.
static class WaveFile
{
    const int Channels = 2;
    const int BytesPerFrame = Channels * sizeof(short);

    public static void Write(string path, Sound sound)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new BinaryWriter(File.Create(path));
        var loop = sound.Loops ? Loop(sound.Length) : [];
        var dataLength = sound.Length * BytesPerFrame;
        file.Write("RIFF"u8);
        file.Write(4 + 24 + loop.Length * sizeof(int) + 8 + dataLength);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(Sound.Rate);
        file.Write(Sound.Rate * BytesPerFrame);
        file.Write((short)BytesPerFrame);
        file.Write((short)16);
        foreach (var number in loop) file.Write(number);
        file.Write("data"u8);
        file.Write(dataLength);
        for (var i = 0; i < sound.Length; i++)
        {
            file.Write((short)MathF.Round(sound.Left[i] * short.MaxValue));
            file.Write((short)MathF.Round(sound.Right[i] * short.MaxValue));
        }
    }

    /// The chunk that says: play from the first frame to the last, for ever.
    static int[] Loop(int frames)
    {
        var name = BitConverter.ToInt32("smpl"u8);
        return [name, 60, 0, 0, 1_000_000_000 / Sound.Rate, 60, 0, 0, 0, 1, 0, 0, 0, 0, frames - 1, 0, 0];
    }
}

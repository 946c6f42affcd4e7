using System.Numerics;

namespace KestovarWords.ContentSmith;

/// The shape of a crossword before any letter is in it: what a player sees first when a level opens.
public sealed class Silhouette
{
    /// The free area between top bar and clue and the largest window, in canvas units.
    const double AreaWidth = 1344, AreaHeight = 890, LargestWindow = 150;

    UInt128 _centred;

    public int Width { get; }
    public int Height { get; }
    public IReadOnlyList<Slot> Slots { get; }
    public ulong Cells { get; }
    public double Beauty { get; }
    public double AverageLength { get; }

    /// For each slot the crossings with others: own letter, other slot, its letter.
    public IReadOnlyList<(int Letter, int Other, int OtherLetter)>[] Crossings { get; }

    public Silhouette(int width, int height, IReadOnlyList<Slot> slots, ulong across, ulong down, double symmetry)
    {
        (Width, Height, Slots, Cells) = (width, height, slots, across | down);
        AverageLength = slots.Average(slot => slot.Length);
        Crossings = FindCrossings(slots);
        Beauty = symmetry + Judge(BitOperations.PopCount(across & down));
    }

    /// The shape of a finished crossword, for others to be compared with.
    public Silhouette(IReadOnlyList<Slot> slots)
        : this(slots.Max(slot => slot.ColumnOf(slot.Length - 1)) + 1, slots.Max(slot => slot.RowOf(slot.Length - 1)) + 1, slots, 0, 0, 0) { }

    double Judge(int crossings)
    {
        var count = (double)Slots.Count;
        var hanging = Crossings.Count(slot => slot.Count == 1) / count;
        var filled = BitOperations.PopCount(Cells) / (double)(Width * Height);
        var window = Math.Min(LargestWindow, Math.Min(AreaWidth / Width, AreaHeight / Height)) / LargestWindow;
        var lengths = Slots.Select(slot => slot.Length).Distinct().Count();
        var triplets = Slots.Count(slot => slot.Length == 3) / count;

        return 1.2 * Math.Min(crossings / count, 1.35)
            - 0.7 * hanging
            + 0.8 * Math.Min(filled, 0.7)
            + 0.9 * window
            + 0.12 * Math.Min(lengths, 4)
            - 0.8 * triplets
            - 0.15 * Math.Max(0, Height - Width)
            - (Math.Min(Width, Height) <= 3 && Slots.Count > 4 ? 0.6 : 0);
    }

    UInt128 Centred => _centred != 0 ? _centred : _centred = Centre();

    /// How much two shapes look alike when laid on each other, from 0 to 1.
    public double Likeness(Silhouette other)
    {
        var (mine, theirs) = (Centred, other.Centred);
        return (double)UInt128.PopCount(mine & theirs) / (double)UInt128.PopCount(mine | theirs);
    }

    UInt128 Centre()
    {
        const int side = 11;
        var (top, left) = ((side - 2 - Height) / 2, (side - Width) / 2);
        UInt128 cells = 0;
        foreach (var slot in Slots)
            for (var letter = 0; letter < slot.Length; letter++)
                cells |= UInt128.One << ((top + slot.RowOf(letter)) * side + left + slot.ColumnOf(letter));
        return cells;
    }

    static IReadOnlyList<(int, int, int)>[] FindCrossings(IReadOnlyList<Slot> slots)
    {
        var crossings = new IReadOnlyList<(int, int, int)>[slots.Count];
        for (var index = 0; index < slots.Count; index++)
        {
            var found = new List<(int, int, int)>();
            for (var other = 0; other < slots.Count; other++)
                if (slots[index].CrossingWith(slots[other]) is var (letter, otherLetter))
                    found.Add((letter, other, otherLetter));
            crossings[index] = found;
        }
        return crossings;
    }
}

namespace KestovarWords.Crossword.KeyboardInput;

/// Where struck letters go in a word of which some are lit already: those are struck or left out.
static class Typing
{
    /// The place of each struck letter, or the one behind the end, with as few wrong ones as can be.
    /// Where a letter stands twice only the next ones tell which is meant, so all are laid anew each time.
    public static int[] Lay(string answer, bool[] lit, string struck)
    {
        return Best(0, 0).Places;

        (int Wrong, int[] Places) Best(int place, int letter)
        {
            if (letter == struck.Length) return (0, []);
            if (place == answer.Length) return (struck.Length - letter, [.. struck[letter..].Select(_ => place)]);
            var isRight = answer[place] == struck[letter];
            if (lit[place] && !isRight) return Best(place + 1, letter);
            var (wrong, places) = Best(place + 1, letter + 1);
            var here = (Wrong: isRight ? wrong : wrong + 1, Places: (int[])[place, .. places]);
            if (!lit[place]) return here;
            // A letter that fits the next window as well is better seen there than lost; a wrong word is better judged late.
            var leftOut = Best(place + 1, letter);
            return leftOut.Wrong == 0 || leftOut.Wrong < here.Wrong ? leftOut : here;
        }
    }

    /// Whether the word can begin with these letters.
    public static bool IsBeginning(string answer, bool[] lit, string struck) =>
        Lay(answer, lit, struck).Zip(struck).All(it => it.First < answer.Length && answer[it.First] == it.Second);

    /// The place behind the last struck letter, for players who leave out nothing.
    public static int Reach(string answer, bool[] lit, string struck)
    {
        var place = 0;
        foreach (var letter in struck)
        {
            while (place < answer.Length && lit[place] && answer[place] != letter) place++;
            if (place < answer.Length) place++;
        }
        return place;
    }
}

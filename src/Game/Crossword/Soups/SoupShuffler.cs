namespace KestovarWords.Crossword;

public interface ISoupShuffler
{
    string Shuffle(string answer, string soup);
}

/// Finds an order for the letters on the circle in which the answer can be swiped comfortably.
public sealed class SoupShuffler(int maxTries, IValidPathChecker? validPathChecker = null) : ISoupShuffler
{
    const int AnswerLengthForValidPathShuffle = 7;

    readonly IValidPathChecker _validPathChecker = validPathChecker ?? new ValidPathChecker();

    public string Shuffle(string answer, string soup)
    {
        // Longer answers than the check takes get the plain order.
        if (soup.Length < AnswerLengthForValidPathShuffle || maxTries <= 0 || answer.Length > ValidPathChecker.MaxSupportedLength)
            return BasicShuffle(soup);
        return ShuffleForValidPath(answer, soup);
    }

    static string BasicShuffle(string soup)
    {
        var shuffled = soup.Shuffle(Rand.Random);
        return shuffled == soup ? shuffled.Shuffle(Rand.Random) : shuffled;
    }

    string ShuffleForValidPath(string answer, string soup)
    {
        var shuffled = soup;
        for (var tries = 0; tries < maxTries; tries++)
        {
            shuffled = soup.Shuffle(Rand.Random);
            if (shuffled != soup && _validPathChecker.DoesValidPathExist(answer, shuffled)) break;
        }
        return shuffled;
    }
}

public interface IValidPathChecker
{
    bool DoesValidPathExist(string answer, string soup);
}

/// Tells whether the answer can be swiped without a step to the letter exactly two places further round:
/// such a step runs so close past the letter between them that a finger catches it.
public sealed class ValidPathChecker : IValidPathChecker
{
    public const int MaxSupportedLength = 10;

    public bool DoesValidPathExist(string answer, string soup)
    {
        if (answer.Length > MaxSupportedLength) throw new ArgumentException($"Length of answer is beyond supported value: {answer}");
        return Continues(answer, soup, step: 0, last: -1, used: 0);
    }

    static bool Continues(string answer, string soup, int step, int last, int used)
    {
        if (step == answer.Length) return step > 0;
        for (var i = 0; i < soup.Length; i++)
        {
            if (soup[i] != answer[step] || (used & 1 << i) != 0) continue;
            if (last >= 0 && (last == (i + soup.Length - 2) % soup.Length || last == (i + 2) % soup.Length)) continue;
            if (Continues(answer, soup, step + 1, i, used | 1 << i)) return true;
        }
        return false;
    }
}

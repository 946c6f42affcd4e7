using KestovarWords.Data;

namespace KestovarWords.Crossword;

public interface IBaseWordSoupsProgressRepository
{
    Guid CrosswordBalanceGuid { get; }
    IReadOnlyDictionary<string, string> WordSoups { get; }

    void InitNewSoups(Guid crosswordId, IReadOnlyList<BalanceWordDTO> words);

    /// Takes one fake letter away while more than one is left, and gives the soup.
    string TryRemoveLetter(string answer);

    string ShuffleWordSoup(string answer);
}

public interface IDefaultWordSoupsProgressRepository : IBaseWordSoupsProgressRepository;

public interface IDailyChallengeWordSoupProgressRepository : IBaseWordSoupsProgressRepository;

public interface IFinalKestovarWordSoupProgressRepository : IBaseWordSoupsProgressRepository;

/// Holds the soups of the crossword that was played last, so that a level left and opened again looks the same.
public abstract class BaseWordSoupRepository<T>(IDataStorage dataStorage, string fileName, int shufflerTries)
    : Repository<T>(dataStorage, DataType.Dynamic, fileName), IBaseWordSoupsProgressRepository
    where T : WordSoupsData, new()
{
    static readonly Dictionary<string, string> None = [];

    protected SoupShuffler Shuffler { get; } = new(shufflerTries);

    public Guid CrosswordBalanceGuid => Data.CrosswordBalanceGuid;

    public IReadOnlyDictionary<string, string> WordSoups => Data.WordSoups ?? None;

    public void InitNewSoups(Guid crosswordId, IReadOnlyList<BalanceWordDTO> words)
    {
        using var bridge = GetUpdateBridge();
        bridge.Data.CrosswordBalanceGuid = crosswordId;
        bridge.Data.WordSoups = [];
        Reset(bridge.Data);
        foreach (var word in words) bridge.Data.WordSoups[word.Answer] = MakeSoup(bridge.Data, word);
    }

    public virtual string TryRemoveLetter(string answer) => WordSoups[answer];

    /// The new order lasts until the game ends: afterwards the soup is back as it was made.
    public string ShuffleWordSoup(string answer) => Data.WordSoups![answer] = WordSoups[answer].Shuffle();

    protected virtual void Reset(T data) { }

    protected abstract string MakeSoup(T data, BalanceWordDTO word);
}

public sealed class DefaultWordSoupsProgressRepository(IDataStorage dataStorage)
    : BaseWordSoupRepository<WordSoupsData>(dataStorage, "DefaultWordSoups", shufflerTries: 0), IDefaultWordSoupsProgressRepository
{
    protected override string MakeSoup(WordSoupsData data, BalanceWordDTO word) => Shuffler.Shuffle(word.Answer, word.Answer);
}

/// Soups with letters that lead astray and can be taken away.
public abstract class BaseRemovableLettersWordSoupRepository(
    IDataStorage dataStorage, IMonogramFrequenciesRepository frequencies, string fileName)
    : BaseWordSoupRepository<WordsSoupsFakeLettersData>(dataStorage, fileName, shufflerTries: 3)
{
    const int FakeLettersCount = 3;
    const int MinAllowedFakeLetters = 1;

    public override string TryRemoveLetter(string answer)
    {
        var fakes = Data.FakeLetters![answer];
        if (fakes.Count <= MinAllowedFakeLetters) return WordSoups[answer];
        var letter = fakes[Random.Shared.Next(fakes.Count)];
        fakes.Remove(letter);
        var soup = WordSoups[answer];
        return Data.WordSoups![answer] = soup.Remove(soup.IndexOf(letter), 1);
    }

    protected override void Reset(WordsSoupsFakeLettersData data) => data.FakeLetters = [];

    protected override string MakeSoup(WordsSoupsFakeLettersData data, BalanceWordDTO word)
    {
        var fakes = DrawFakeLetters(word.Id);
        data.FakeLetters![word.Answer] = fakes;
        return Shuffler.Shuffle(word.Answer, word.Answer + string.Concat(fakes));
    }

    /// A word keeps its fake letters however often its soup is made, so that leaving a level reveals nothing.
    List<char> DrawFakeLetters(Guid wordId)
    {
        var random = new Random(StableHash.Of(wordId.ToString()));
        return [.. Enumerable.Range(0, FakeLettersCount).Select(_ => frequencies.MonogramFrequencies.ChooseByWeight(random))];
    }
}

public sealed class DailyChallengeWordSoupProgressRepository(IDataStorage dataStorage, IMonogramFrequenciesRepository frequencies)
    : BaseRemovableLettersWordSoupRepository(dataStorage, frequencies, "DailyChallengeWordSoups"), IDailyChallengeWordSoupProgressRepository;

public sealed class FinalKestovarWordSoupProgressRepository(IDataStorage dataStorage, IMonogramFrequenciesRepository frequencies)
    : BaseRemovableLettersWordSoupRepository(dataStorage, frequencies, "FinalKestovarWordsSoups"), IFinalKestovarWordSoupProgressRepository;

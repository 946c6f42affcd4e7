using KestovarWords.Data;

namespace KestovarWords.OlderLevels;

/// The letters on offer for one word, with those that only mislead.
public sealed class FinalKestovarAltPuzzleState
{
    public string WordSoup { get; set; } = "";

    public List<char> FakeLetters { get; set; } = [];

    /// Rather one that the player has just fallen for. Whichever of two equal letters goes makes no difference.
    public void RemoveFakeLetterIfPossible(string submittedWord)
    {
        if (FakeLetters.Count == 0) return;
        var used = FakeLetters.FindIndex(submittedWord.Contains);
        var letter = used >= 0 ? FakeLetters[used] : FakeLetters[Random.Shared.Next(FakeLetters.Count)];
        FakeLetters.Remove(letter);
        WordSoup = WordSoup.Remove(WordSoup.IndexOf(letter), 1);
    }
}

/// The soups of one level, by the words' ids.
public sealed class FinalKestovarAltCrosswordState : IGameDataId
{
    public GameDataId GameDataId => GameDataId.FinalKestovarAltProgress;

    public int SeasonIndex { get; set; } = -1;

    public int LevelIndex { get; set; } = -1;

    public Dictionary<string, FinalKestovarAltPuzzleState> PuzzleStates { get; set; } = [];
}

public interface IFinalKestovarAltCrosswordStateRepository
{
    Dictionary<string, FinalKestovarAltPuzzleState> PuzzleStates { get; }
    bool IsCurrentCrosswordInitialized(int seasonIndex, int levelIndex);

    /// Begins another level; for the one that is stored it changes nothing.
    void UpdateData(FinalKestovarAltCrosswordState data);

    void CaptureDataState();
}

public sealed class FinalKestovarAltCrosswordStateRepository(RecordSharing sharing)
    : SharedRepository<FinalKestovarAltCrosswordState>(sharing, DataType.Dynamic, "FinalKestovarAltProgress"),
        IFinalKestovarAltCrosswordStateRepository
{
    public Dictionary<string, FinalKestovarAltPuzzleState> PuzzleStates => Data.PuzzleStates;

    public bool IsCurrentCrosswordInitialized(int seasonIndex, int levelIndex) => (Data.SeasonIndex, Data.LevelIndex) == (seasonIndex, levelIndex);

    public void UpdateData(FinalKestovarAltCrosswordState data)
    {
        if (!IsCurrentCrosswordInitialized(data.SeasonIndex, data.LevelIndex)) Apply(data);
    }

    public void CaptureDataState() => Apply(Data);
}

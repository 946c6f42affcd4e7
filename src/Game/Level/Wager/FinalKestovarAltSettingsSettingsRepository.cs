using KestovarWords.Crossword;
using KestovarWords.Data;

namespace KestovarWords.Level;

public interface IFinalKestovarAltSettingsRepository
{
    /// The wagers on offer.
    int[] Bets { get; }

    /// Beside each wager, the share of the mastery points that a clean run with it brings, in per cent.
    int[] MasteryPercentages { get; }

    /// The letters that mislead in the given crossword; always the same ones.
    List<char> GetFakeLetters(string id);
}

public sealed class FinalKestovarAltSettingsSettingsRepository : SharedRepository<FinalKestovarAltDTO>, IFinalKestovarAltSettingsRepository
{
    readonly IMonogramFrequenciesRepository _letters;
    int _numFakeLetters;

    public int[] Bets { get; private set; } = [];

    public int[] MasteryPercentages { get; private set; } = [];

    public FinalKestovarAltSettingsSettingsRepository(RecordSharing sharing, IMonogramFrequenciesRepository letters)
        : base(sharing, DataType.Static, "FinalKestovarAlt")
    {
        _letters = letters;
        Read(Data);
    }

    public List<char> GetFakeLetters(string id)
    {
        var random = new Random(StableHash.Of(id));
        return [.. Enumerable.Range(0, _numFakeLetters).Select(_ => _letters.MonogramFrequencies.ChooseByWeight(random))];
    }

    protected override void HandleNewData(ref FinalKestovarAltDTO data) => Read(data);

    protected override void OnReset() => Read(Data);

    /// What is missing stays as it was.
    void Read(FinalKestovarAltDTO? data)
    {
        if (data?.Configs is not { } options) return;
        _numFakeLetters = data.NumFakeLetters;
        MasteryPercentages = [.. options.Select(option => option.MasteryPercentage)];
        Bets = [.. options.Select(option => option.Bet)];
    }
}

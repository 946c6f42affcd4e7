using KestovarWords.Data;

namespace KestovarWords.Crossword;

public interface IMonogramFrequenciesRepository
{
    IReadOnlyDictionary<char, float> MonogramFrequencies { get; }
}

/// How often each letter comes up among the fake ones.
public sealed class MonogramFrequenciesRepository(RecordSharing sharing)
    : SharedRepository<MonogramFrequenciesDTO>(sharing, DataType.Static, "MonogramFrequencies"), IMonogramFrequenciesRepository
{
    public IReadOnlyDictionary<char, float> MonogramFrequencies => Data.MonogramFrequencies;
}

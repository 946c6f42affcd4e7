using KestovarWords.Crossword;

namespace KestovarWords.Level;

public interface ICircleInputGameController : IGameController
{
    void SetWordSoupRepositoryType(WordSoupRepositoryType type);
}

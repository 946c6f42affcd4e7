namespace KestovarWords.Data;

/// A word's answer and its place in the crossword.
public interface IWordSource
{
    string Answer { get; }
    int StartColumn { get; }
    int StartRow { get; }
    bool IsHorizontal { get; }
}

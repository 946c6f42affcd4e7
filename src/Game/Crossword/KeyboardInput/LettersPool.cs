namespace KestovarWords.Crossword.KeyboardInput;

/// Keeps the cells' views from level to level.
public sealed class LettersPool : LetterViewsPool<ILetterView>;

using KestovarWords.Engine;

namespace KestovarWords.Crossword.KeyboardInput;

/// The looks of keys and tooltip for one theme.
public sealed record KeyboardThemeData(Sprite KeyboardButtonSprite, Sprite KeyboardTooltipSprite);

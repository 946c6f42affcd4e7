using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// The looks of keys and tooltip for one theme.
public sealed record KeyboardThemeData(Sprite KeyboardButtonSprite, Sprite KeyboardTooltipSprite);

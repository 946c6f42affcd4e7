using System.Numerics;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

/// What a swipe draws: a line from letter to letter, and from the last one on to the finger.
public sealed class SwipeLines(Func<ISwipeLineBehaviour> makeLine)
{
    readonly List<ISwipeLineBehaviour> _lines = [];
    int _drawn;

    /// The line arrives at a letter, and the next one begins there.
    public void Reach(Vector3 letter)
    {
        if (_drawn > 0) Follow(letter);
        if (_drawn == _lines.Count) _lines.Add(makeLine());
        var next = _lines[_drawn++];
        next.SetDirection(letter, letter);
        next.SetState(true);
    }

    public void Follow(Vector3 finger) => _lines[_drawn - 1].SetDirection(_lines[_drawn - 1].StartPoint, finger);

    /// Lets go of the last letter.
    public void TakeBack() => _lines[--_drawn].SetState(false);

    public void Hide()
    {
        foreach (var line in _lines) line.SetState(false);
        _drawn = 0;
    }

    /// The season may have changed since they were made.
    public void Paint(ILevelThemeMaster theme)
    {
        foreach (var line in _lines) line.SetColor(theme.GetThemeColor(LevelThemeColor.SwipeLine));
    }
}

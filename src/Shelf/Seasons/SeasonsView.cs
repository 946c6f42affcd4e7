using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// A season's windows line by line, on a house front as tall as the screen. The line with the next level stands in the middle.
public sealed class SeasonsView : Component
{
    const int WindowsInLine = 3;
    const float LineHeight = 310, LightSeconds = 0.5f, NextLineSeconds = 0.5f;

    readonly List<LayoutRect> _lines = [];
    SeasonProgressCell? _currentLevel, _nextLevel;
    int _currentLine;
    bool _isCurrentLevelLastInLine;

    /// Holds the lines and moves them.
    public LayoutRect ListContainer { get; set; } = null!;

    /// Below the season's name.
    public void SetProgress(SeasonProgress season)
    {
        Clear();
        AddLine(Label(string.Format(TextSet.SeasonPattern, season.CurrentSeasonNumber), 112, "Cream").Sized(1000, 160));
        var cells = new List<SeasonProgressCell>();
        foreach (var levels in season.Levels.Chunk(WindowsInLine))
        {
            var line = AddLine(Group("Line"));
            foreach (var level in levels)
            {
                var (i, cell) = (cells.Count, new SeasonProgressCellTemplate(level, cells.Count).Instantiate<SeasonProgressCell>(line));
                PlaceInLine(cell.Object, i % WindowsInLine);
                if (i < season.CurrentProgress) cell.SetAsComplete();
                else if (i == season.CurrentProgress) cell.SetAsActive();
                else cell.SetAsIncomplete();
                cells.Add(cell);
            }
        }
        (_currentLevel, _nextLevel) = (cells.ElementAtOrDefault(season.CurrentProgress), cells.ElementAtOrDefault(season.CurrentProgress + 1));
        _isCurrentLevelLastInLine = (season.CurrentProgress + 1) % WindowsInLine == 0;
        _currentLine = Math.Min(1 + season.CurrentProgress / WindowsInLine, _lines.Count - 1);
        ShowLine(_currentLine);
    }

    /// A line for the crossword of the day, whose windows are its stars.
    public void SetDailyChallenge()
    {
        var line = AddLine(Group("DailyChallenge"));
        for (var i = 0; i < WindowsInLine; i++) PlaceInLine(SeasonProgressCellTemplate.LitWindow(i).Holding(Icon("star", 150).Pin(Middle)).Under(line.Object), i);
    }

    public void Clear()
    {
        foreach (var line in _lines) DestroyImmediate(line.Object);
        _lines.Clear();
        (_currentLevel, _nextLevel) = (null, null);
        MoveTo(0);
    }

    public void ShowLine(int index) => MoveTo(HeightOf(index));

    /// The last line stays where it is.
    public Task PlayNextLine() => TaskUtils.FromCallback(done =>
        ListContainer.DoAnchoredMoveY(HeightOf(Math.Min(_currentLine + 1, _lines.Count - 1)), NextLineSeconds).SetEase(Ease.InOutQuad).OnComplete(done));

    /// Lights the current window, and invites to the next one.
    public async Task PlayNext()
    {
        if (_currentLevel is null) return;
        SoundManager.PlaySound(Sounds.KestovarClue);
        _currentLevel.SetAsActiveToComplete();
        await TaskUtils.FromCallback(done => Tweens.Wait(LightSeconds, done, this));
        if (_nextLevel is not { } next) return;
        if (_isCurrentLevelLastInLine)
        {
            SoundManager.PlaySound(Sounds.PuzzleCompleteAnswerSlide);
            await PlayNextLine();
        }
        SoundManager.PlaySound(Sounds.PuzzleCompleteStreakBanner);
        next.SetAsIncompleteToActive();
    }

    LayoutRect AddLine(SceneObject line)
    {
        line.Under(ListContainer.Object).Pin(Middle, down: _lines.Count * LineHeight);
        _lines.Add(line.LayoutRect!);
        return line.LayoutRect!;
    }

    static void PlaceInLine(SceneObject window, int place) => window.Pin(Middle, right: (place - WindowsInLine / 2) * SeasonProgressCellTemplate.Width);

    /// Where the list has to be for a line to stand in the middle.
    float HeightOf(int line) => _lines.Count == 0 ? 0 : -_lines[line].AnchoredPosition.Y;

    void MoveTo(float height)
    {
        Tweens.Cancel(ListContainer);
        ListContainer.AnchoredPosition = ListContainer.AnchoredPosition with { Y = height };
    }
}

public sealed class SeasonsTemplate : Template
{
    protected override SceneObject Build()
    {
        var (front, hill) = HouseFront.Build("home");
        var list = Group("Lines").Pin(Middle);
        // Lines come out from under the eaves, and go down behind the hill.
        front.Holding(Group("Frame", list).Fill(top: 40).With<RectMask>());
        return Group("Seasons", front, hill).Fill().With<SeasonsView>(view => view.ListContainer = list.LayoutRect!);
    }
}

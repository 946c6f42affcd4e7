using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// More movements of a season's house, on whose object it lies: for the end of a season, for a frame around its windows, and for its place on the screen.
public sealed class SeasonHouseMoves : Component
{
    const float CollectEvery = 0.05f, DimSeconds = 0.35f, RiseSeconds = 2, RiseHeight = 1400;
    const float FrameBeside = 12, FrameShows = 0.1f, FrameMoves = 0.35f, FrameFades = 0.5f;

    Vector2? _defaultPosition;
    Image? _highlight;

    /// Where the house goes when it moves up.
    public float TargetPositionY { get; set; } = 56;

    /// After so many seconds of its way out a house is gone, and the next one can take its place.
    public float SeasonChangeHalfwayPoint { get; set; } = 0.25f;

    SeasonProgressView House => Get<SeasonProgressView>()!;

    /// In the order of the levels. The one that lights up last lies over the others.
    SeasonProgressCell[] Cells => [.. House.LevelBoardGrid.GetAllInChildren<SeasonProgressCell>()
        .OrderByDescending(static cell => cell.LayoutRect!.AnchoredPosition.Y).ThenBy(static cell => cell.LayoutRect!.AnchoredPosition.X)];

    /// One window after the other lets its light go: it rises into the night as a lantern.
    public async Task AnimateSeasonCollect()
    {
        foreach (var cell in Cells)
        {
            SetAsCollect(cell);
            await TaskUtils.FromCallback(done => Tweens.Wait(CollectEvery, done, this));
        }
    }

    /// Ends with the next season's house in its place, still unseen.
    public async Task AnimateSeasonChangeOut(SeasonProgress season, Action? play = null)
    {
        await FadeAsync(1, 0);
        House.SetProgress(season, play);
    }

    public Task AnimateSeasonChangeIn() => FadeAsync(0, 1);

    public Task AnimateMoveUp(float duration)
    {
        _defaultPosition ??= LayoutRect!.AnchoredPosition;
        return TaskUtils.FromCallback(done => Tweens.MoveLocalY(Transform, TargetPositionY, duration).OnComplete(done));
    }

    public void ResetPosition()
    {
        if (_defaultPosition is { } position) LayoutRect!.AnchoredPosition = position;
    }

    /// A frame runs from one window to another, both counted from 0.
    public Task MoveLevelBoardHighlightBetweenCells(int first, int second)
    {
        var (cells, frame) = (Cells, FrameAround(first));
        Tweens.Alpha(frame, 1, FrameShows);
        return TaskUtils.FromCallback(done =>
            Tweens.MoveLocal(frame.Transform, cells[second].Transform.LocalPosition, FrameMoves).SetEase(Ease.OutQuad).OnComplete(done));
    }

    /// The frame leaves from the last window.
    public void FadeOutHighlight()
    {
        var frame = FrameAround(Cells.Length - 1);
        frame.Color = frame.Color.WithAlpha(1);
        Tweens.Alpha(frame, 0, FrameFades);
    }

    Task FadeAsync(float from, float to) =>
        TaskUtils.FromCallback(done => Tweens.Value(from, to, SeasonChangeHalfwayPoint, SummaryParts.FadeOf(Object), this).OnComplete(done));

    static void SetAsCollect(SeasonProgressCell cell)
    {
        cell.SetAsSeasonComplete();
        cell.Glow.SetActive(false);
        var (x, y) = (SeasonProgressCellTemplate.Width / 2, SeasonProgressCellTemplate.Height / 2);
        Part("window-dark").Under(cell.Object).At(x, y).Transform.SetAsFirstSibling();
        Tweens.Alpha(cell.Complete, 0, DimSeconds);
        var lantern = Picture("sky-lantern").Under(cell.Object);
        Rise(0);
        Tweens.Value(0, 1, RiseSeconds, Rise, lantern).SetEase(Ease.Linear).OnComplete(() => Destroy(lantern));

        void Rise(float way)
        {
            lantern.Transform.LocalScale = new Vector3(MathF.Min(0.4f + way, 1));
            lantern.At(x, y - RiseHeight * way * way);
            lantern.Get<Image>()!.Color = Color.White.WithAlpha(MathF.Min(1, 3 * (1 - way)));
        }
    }

    /// Lies under the windows, so that it is seen in the gaps alone.
    Image FrameAround(int index)
    {
        var cell = Cells[index];
        _highlight ??= Picture("cell-frame", alpha: 0, name: "Highlight").Under(cell.Transform.Parent!.Object).Get<Image>()!;
        Tweens.Cancel(_highlight);
        Tweens.Cancel(_highlight.Transform);
        _highlight.Transform.SetAsFirstSibling();
        _highlight.Transform.LocalScale = cell.Transform.LocalScale;
        var window = cell.Complete.LayoutRect!.Size;
        _highlight.Object.Sized(window.X + 2 * FrameBeside, window.Y + 2 * FrameBeside);
        _highlight.Transform.LocalPosition = cell.Transform.LocalPosition;
        return _highlight;
    }
}

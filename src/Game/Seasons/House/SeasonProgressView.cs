using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// The season's house: a window for each level.
public sealed class SeasonProgressView : Component
{
    /// Of the five looks of the seasons.
    const int Harbour = 1, Pinewood = 2, Winter = 5;

    /// The windows begin this far from the corner of the house.
    const float WallBesideBoard = 40;

    const float RoomForLanterns = 150;

    const float ShutterSeconds = 0.25f, NextShutterAfter = 0.05f, LightSeconds = 0.5f, SkipSeconds = 0.1f;

    readonly List<SeasonProgressCell> _cells = [];
    SeasonProgressCell? _currentLevel, _nextLevel;
    float _cellScale;

    /// Where the windows are.
    public SceneObject LevelBoardGrid { get; set; } = null!;

    /// They hang on the bare wall to the left and to the right when the windows leave room.
    public IReadOnlyList<SceneObject> LanternStrings { get; set; } = [];

    /// On the gable, where there is one.
    public Text? SeasonText { get; set; }

    /// They grow beside the whole house only.
    public SceneObject? Firs { get; set; }

    /// On which the street before the whole house lies where there is water.
    public SceneObject? Quay { get; set; }

    public SceneObject Garden { get; set; } = null!;

    public SceneObject Snowdrift { get; set; } = null!;

    public bool IsLastLevelInSeason { get; private set; }

    PaneGleam Gleam => LevelBoardGrid.Get<PaneGleam>()!;

    /// With an action, the window of the next level starts it.
    public void SetProgress(SeasonProgress season, Action? play = null)
    {
        if (SeasonText is not null) SeasonText.Content = string.Format(TextSet.SeasonPattern, season.CurrentSeasonNumber);
        foreach (var cell in _cells) DestroyImmediate(cell.Object);
        _cells.Clear();
        var (levels, current) = (season.Levels, season.CurrentProgress);
        var columns = Math.Max(1, (int)MathF.Round(MathF.Sqrt(levels.Count)));
        var rows = (levels.Count + columns - 1) / columns;
        // The house keeps its size, however many windows it has.
        _cellScale = MathF.Min(3 / MathF.Sqrt(levels.Count), 3f / Math.Max(columns, rows));
        var window = new Vector2(SeasonProgressCellTemplate.Width, SeasonProgressCellTemplate.Height);
        var step = window * _cellScale;
        var corner = (3 * window - step * new Vector2(columns, rows)) / 2;
        for (var i = 0; i < levels.Count; i++)
        {
            var cell = new SeasonProgressCellTemplate(levels[i], i).Instantiate<SeasonProgressCell>(LevelBoardGrid.Transform);
            cell.Object.At(corner.X + (i % columns + 0.5f) * step.X, corner.Y + (i / columns + 0.5f) * step.Y);
            cell.Transform.LocalScale = new Vector3(_cellScale);
            if (i < current) cell.SetAsComplete();
            else if (i == current)
            {
                cell.SetAsActive();
                if (play is not null) cell.TurnOnButtonAndSetAction(play);
            }
            else cell.SetAsIncomplete();
            _cells.Add(cell);
        }
        (_currentLevel, _nextLevel) = (_cells.ElementAtOrDefault(current), _cells.ElementAtOrDefault(current + 1));
        IsLastLevelInSeason = levels.Count == current + 1;
        HangLanterns(bareWall: corner.X + WallBesideBoard);
        Gleam.Enabled = true;
        var look = SeasonLook.LookOf(season.CurrentSeasonNumber);
        Garden.SetActive(look != Winter);
        Snowdrift.SetActive(look == Winter);
        Firs?.SetActive(look is Pinewood or Winter);
        Quay?.SetActive(look == Harbour);
    }

    public Task PlayNext()
    {
        _currentLevel?.SetAsActiveToComplete();
        return LightNext(LightSeconds);
    }

    public Task SkipToNext()
    {
        _currentLevel?.SetAsComplete();
        return LightNext(SkipSeconds);
    }

    /// Every window shines for the end of the season, and needs no gleam any more.
    public void AnimateSeasonCompleted()
    {
        Gleam.Enabled = false;
        foreach (var cell in _cells) cell.SetAsSeasonComplete();
    }

    /// Closes all windows, one after the other.
    public Task AnimateTransitionToGame() => MoveShutters(_cellScale, 0);

    public Task AnimateTransitionFromGame() => MoveShutters(0, _cellScale);

    void HangLanterns(float bareWall)
    {
        var house = 3 * SeasonProgressCellTemplate.Width + 2 * WallBesideBoard;
        foreach (var (lanterns, right) in LanternStrings.Zip([bareWall / 2, house - bareWall / 2]))
        {
            lanterns.LayoutRect!.AnchoredPosition = lanterns.LayoutRect.AnchoredPosition with { X = right };
            lanterns.SetActive(bareWall >= RoomForLanterns);
        }
    }

    async Task LightNext(float after)
    {
        if (_currentLevel is null) return;
        SoundManager.PlaySound(Sounds.KestovarClue);
        await Wait(after);
        if (_nextLevel is not { } next) return;
        SoundManager.PlaySound(Sounds.PuzzleCompleteStreakBanner);
        next.SetAsIncompleteToActive();
    }

    Task MoveShutters(float from, float to)
    {
        for (var i = 0; i < _cells.Count; i++)
        {
            var place = _cells[i].Transform;
            place.LocalScale = place.LocalScale with { X = from };
            Tweens.ScaleX(place, to, ShutterSeconds).SetDelay(i * NextShutterAfter);
        }
        return Wait((_cells.Count - 1) * NextShutterAfter + ShutterSeconds);
    }

    /// Never ends if the house is gone by then.
    Task Wait(float seconds) => TaskUtils.FromCallback(done => Tweens.Wait(seconds, done, this));
}

/// The wall of the house under low eaves, below whatever a screen has to tell.
public sealed class SeasonProgressTemplate : Template
{
    protected override SceneObject Build() => House("house-low", Ground("garden", 138, crest: 26), Ground("snowdrift", 190, crest: 90));

    /// The wall on its ground, with room for the windows.
    internal static SceneObject House(string look, SceneObject garden, SceneObject snow)
    {
        SceneObject[] lanterns = [LanternString(), LanternString()];
        var board = Group("Levels").Fill(left: 40, top: 26, right: 40).With<PaneGleam>();
        return Part(look, called: "SeasonProgress").Holding([.. lanterns, garden, snow, board]).With<SeasonProgressView>(view =>
            (view.LevelBoardGrid, view.LanternStrings, view.Garden, view.Snowdrift) = (board, lanterns, garden, snow));
    }

    /// Begins under the eaves.
    static SceneObject LanternString() => Picture("lantern-string").At(0, 386);

    /// The lights of houses that it covers must not shine through: below its crest the soil reaches to the window's edge.
    static SceneObject Ground(string look, float down, float crest)
    {
        var ground = Part(look).Pin(Bottom, down: down);
        Area("Soil", "TopBar").Fill(top: crest, bottom: -Screen.CanvasSize.Y).Under(ground).Transform.SetAsFirstSibling();
        return ground.With<SpansWindow>(it => it.MinWidth = ground.LayoutRect!.SizeDelta.X);
    }
}

/// The whole house, with the season's name in the gable and smoke above the chimney.
public sealed class SeasonHouseTemplate : Template
{
    const float Width = 1100, Height = 899;

    /// The garden reaches no further: from here on the house stands on a hill of its own.
    const float WideWindow = 1500;

    protected override SceneObject Build()
    {
        var firs = Group("Firs", Fir(-86, 933, 1), Fir(-18, 933, 0.57f), Fir(1120, 933, 0.6f), Fir(1192, 933, 1)).Sized(Width, Height).Pin(Middle);
        var title = Label("", 84, "Cream", name: "Season").Sized(800, 110).At(Width / 2, -44);
        var snow = Picture("snow-hill").Pin(Bottom, down: 190);
        var house = SeasonProgressTemplate.House("house", Garden(), snow);
        firs.Under(house).Transform.SetAsFirstSibling();
        title.Under(house);
        Smoke().At(934, -250).Under(house);
        var quay = Scenery.Quay().Sized(0, 0).At(Width / 2, 1144).Under(house);
        var view = house.Get<SeasonProgressView>()!;
        (view.SeasonText, view.Firs, view.Quay) = (title.Get<Text>(), firs, quay);
        return house;
    }

    static SceneObject Garden()
    {
        var (garden, hill) = (Part("garden").Pin(Bottom, down: 170), Standing("house-hill", Width / 2, 868));
        return Group("Garden", garden, hill).Fill().With<ShownWithRoom>(room => (room.Parts, room.Otherwise, room.Width) = ([hill], [garden], WideWindow));
    }

    static SceneObject Fir(float x, float foot, float size)
    {
        var fir = Part("fir");
        fir.LayoutRect!.Pivot = Bottom;
        return fir.StandingAt(x, foot, size);
    }

    static SceneObject Smoke()
    {
        var smoke = Group("Smoke").With<ParticleSystem>(it =>
        {
            (it.Sprite, it.PlaysAutomatically, it.Loops, it.Rate, it.StartLifetime) = (SpriteLibrary.Get("house-smoke"), true, true, 0.75f, 4);
            (it.Direction, it.StartSpeed, it.StartSize) = ((50, 70), 42, 1);
            it.SizeOverLife = AnimationCurve.Linear((0, 0.3f), (1, 1.1f));
            it.AlphaOverLife = AnimationCurve.Linear((0, 0), (0.2f, 1), (1, 0));
            it.MovesInDriftFrames = true;
        });
        Looks.Paint(smoke.Get<ParticleSystem>()!, "BackgroundSmoke", 0.35f);
        return smoke;
    }
}

/*
 * Replays the season animations and builds a valley that shows parallax. FillBar, LightLines and
 * MoveHouse give Repeat one round of their animation, and Repeat plays it with a pause after each
 * round until the part is destroyed. After puts the season's progress into the repository and
 * reads it back through the controller, so the views get what the game itself would compute.
 * Valley stands apart: it lays planes at several depths and replaces the tilt of a device with
 * slow waves.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// What the game doesn't call of its seasons, played again and again.
static class SeasonParts
{
    const int Number = 7, Levels = 9;

    static Container Services => (Container)Scenes.Active.Injector!;

    /// A bar that fills with the season's last level.
    public static void FillBar(GameEndSeasonProgress bar) => Repeat(bar, async () =>
    {
        // The bar first shows 8 of 9 levels and then fills to 9 of 9.
        await bar.ShowAsync(string.Format(TextSet.SeasonPattern, Number), new ProgressData(0, Levels - 1, Levels));
        await bar.AnimateProgressAsync(new ProgressData(0, Levels, Levels));
        await bar.ShowSeasonCompleteAsync(string.Format(TextSet.SeasonCompletePattern, Number));
    });

    /// The next level lies in the next line.
    public static void LightLines(SeasonsView lines) => Repeat(lines, () =>
    {
        Services.Resolve<IBackgroundController>().MoveHorizon(Horizon.Front);
        lines.SetProgress(After(solved: 2));
        lines.SetDailyChallenge();
        return lines.PlayNext();
    });

    public static SceneObject House() => new SeasonProgressTemplate().Make().Pin(Middle, down: 300).With<SeasonHouseMoves>();

    public static void MoveHouse(SeasonHouseMoves moves) => Repeat(moves, async () =>
    {
        var house = moves.Get<SeasonProgressView>()!;
        // The round before has moved the house up and changed the season, so each round first puts
        // the house back and then writes season 7 again.
        moves.ResetPosition();
        house.SetProgress(After(solved: Levels - 1));
        await moves.MoveLevelBoardHighlightBetweenCells(0, Levels - 1);
        moves.FadeOutHighlight();
        house.AnimateSeasonCompleted();
        await Pause(moves);
        await moves.AnimateSeasonCollect();
        await Pause(moves);
        await moves.AnimateMoveUp(0.5f);
        // Stores the next season with nothing solved, which the house shows when it comes back in.
        await moves.AnimateSeasonChangeOut(After(solved: 0, Number + 1));
        await moves.AnimateSeasonChangeIn();
    });

    /// Seen by somebody who sways with the device in his hand.
    public static SceneObject Valley()
    {
        const float Tilt = 0.3f;
        SceneObject[] planes =
        [
            Plane(40, Picture("moon").Pin(Middle, right: -380, down: -760)),
            Plane(110, LitHouse().Pin(Middle, down: 60)),
            Plane(0, Scenery.Ground(1720)),
            Plane(220, Part("street-lamp").Pin(Middle, right: -560, down: 560), Standing("lamplighter", 900, 2060), Standing("cat", 1110, 2070, 1.5f)),
            Plane(420, Standing("house-fir", 1400, 2520, 2.2f), Standing("house-fir", 300, 2560, 1.7f)),
        ];
        return Group("Valley", planes).Sized(Screen.CanvasSize.X, Screen.CanvasSize.Y).Pin(Middle).With<BackgroundParallax>(valley =>
        {
            valley.Layers = [.. planes.Select(static plane => plane.Get<BackgroundParallaxLayer>()!)];
            // Both tilts stay between -0.3 and 0.3. Their different speeds keep the valley from
            // swaying along one straight line.
            valley.ReadAttitude = static () => new Quaternion(Tilt * MathF.Sin((float)Time.Now * 0.9f), Tilt * MathF.Sin((float)Time.Now * 1.3f), 0, 1);
        });
    }

    /// <summary>
    /// Nine windows in three rows of three, counted from the left: window 5 is in column 2 and row
    /// 1, so at 210 + 680 = 890 and 163 + 275 = 438.
    /// </summary>
    static SceneObject LitHouse() => Part("house").Holding(
        [.. Enumerable.Range(0, Levels).Select(static i => SeasonProgressCellTemplate.LitWindow(i).At(210 + i % 3 * 340, 163 + i / 3 * 275))]);

    /// <summary>
    /// The depth becomes the local z, set after the plane is pinned. The layer added here is what
    /// Valley collects, so planes for it must be made by this method.
    /// </summary>
    static SceneObject Plane(float depth, params SceneObject[] things)
    {
        var plane = Group("Plane", things).Sized(Screen.CanvasSize.X, Screen.CanvasSize.Y).Pin(Middle).With<BackgroundParallaxLayer>();
        plane.Transform.LocalPosition = new Vector3(0, 0, depth);
        return plane;
    }

    /// <summary>
    /// It changes the stored progress, not just the value returned. The total counts all earlier
    /// seasons as complete: 2 solved in season 7 give 6 * 9 + 2 = 56. The bridge is closed before
    /// the controller reads.
    /// </summary>
    static SeasonProgress After(int solved, int season = Number)
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (progress.Data.SeasonNumber, progress.Data.LevelIndex, progress.Data.TotalLevelsCompleted) = (season, solved, (season - 1) * Levels + solved);
        return Services.Resolve<ISeasonsController>().GetSeasonProgress()!;
    }

    /// <summary>
    /// Returns at once while the rounds go on. A round that throws ends the loop.
    /// </summary>
    static void Repeat(Component part, Func<Task> play)
    {
        PlayAsync().AvoidUnobserved();

        async Task PlayAsync()
        {
            while (!part.IsDestroyed)
            {
                await play();
                await Pause(part);
            }
        }
    }

    /// Never ends if the part is gone by then.
    static Task Pause(Component part) => TaskUtils.FromCallback(done => Tweens.Wait(1.5, done, part));
}

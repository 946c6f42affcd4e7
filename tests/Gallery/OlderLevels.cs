/*
 * Opens two older kinds of level for the gallery. RunOut and PlayIntro prepare the player's
 * progress, settings and limits for a timed level and then add Screens, which leads through the
 * game's own states until the lobby would come and loads the stage instead. PlayGrid builds an
 * older grid from its rows and reveals one letter after the other until the game is over. There
 * the game's state is the source, and Show carries it over to the rows.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.OlderLevels;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// Kinds of level that the game knows and no longer opens.
static class OlderLevels
{
    const float SolvesEvery = 0.8f;

    /// <summary>
    /// Differs from PlayIntro just in the stored mark that tells whether the intro was seen.
    /// </summary>
    public static void RunOut(Container services, SceneObject main) => OpenTimedLevel(services, main, isIntroShown: true);

    public static void PlayIntro(Container services, SceneObject main) => OpenTimedLevel(services, main, isIntroShown: false);

    /// At the end of season 5, for a player who knows this kind of level. His first attempt is soon over, the others take as long as in the game.
    static void OpenTimedLevel(Container services, SceneObject main, bool isIntroShown)
    {
        const int Season = 5, FirstLimit = 20;
        var levels = services.Resolve<ISeasonsBalanceRepository>().Seasons[Season].Levels;
        // Puts the player before the last level of the season. The total takes all seasons to be
        // as long as this one: with 10 levels the index would be 9 and the total 5 * 10 - 1 = 49.
        using (var progress = services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (progress.Data.SeasonNumber, progress.Data.LevelIndex, progress.Data.TotalLevelsCompleted) = (Season, levels.Count - 1, Season * levels.Count - 1);
        using (var settings = services.Resolve<IPlayerGameSettingsSharedRepository>().GetUpdateBridge())
            settings.Data.GameInputType = GameInputType.CircleInput;
        services.Resolve<IFtueProgressRepository>().CompletedTutorialNames.Add("FinalKestovarFtue");
        // The key contains the player's total level, so the progress must be set before it is
        // built. Otherwise the mark would belong to another level.
        new BoolPlayerPref($"LevelIntroShown_{services.Resolve<ISeasonsController>().TotalPlayerLevel}", false).Value = isIntroShown;
        // Shortens the first limit to 20 and leaves the other entries as they are.
        using (var limits = ((FinalKestovarRepository)services.Resolve<IFinalKestovarRepository>()).GetUpdateBridge())
            limits.Data.RewardConfigs[0].TimeLimit = FirstLimit;
        // Fresh progress makes the attempts begin again at the first, the one with the short
        // limit.
        using (var attempts = services.Resolve<IFinalKestovarProgressRepository>().GetUpdateBridge()) attempts.Data = new FinalKestovarProgress();

        services.Resolve<ISeasonLook>().Wear();
        main.GetInChildren<TopBarView>(includeInactive: true)!.Object.SetActive(true);
        var create = services.Resolve<ICreateControllerCommand>();
        // The creator has to lie in the bucket before Screens starts the flow, which begins with
        // the game state.
        services.Resolve<IDataBucket>().PutGameModeCreator<ICreateGameModeControllerCommand>(
            new CreateFinalKestovarModeControllerCommand(create, levels[^1].Crossword));
        main.Add<Screens>(screens => (screens.TopBar, screens.Flow) = (create.Execute<ITopBarController>(), services.Resolve<IGameStatesController>()));
    }

    /// Leads from screen to screen until the player would come home, and ends with the stage.
    sealed class Screens : Component
    {
        /// <summary>
        /// Tells PlayAsync, which may still be waiting for a screen, that the component is gone.
        /// </summary>
        bool _hasEnded;

        public ITopBarController TopBar { get; set; } = null!;
        public IGameStatesController Flow { get; set; } = null!;

        protected override void OnStart() => PlayAsync().AvoidUnobserved();

        protected override void OnDestroy()
        {
            // Set before the flow is disposed, so that a wait which ends because of that starts no
            // further screen.
            _hasEnded = true;
            Flow.Dispose();
            TopBar.Dispose();
        }

        async Task PlayAsync()
        {
            // Each state returns the one that follows, and the loop has no other step. It ends
            // when the lobby is due, without entering it, or when the component is destroyed.
            for (var state = GameState.Game; !_hasEnded && state != GameState.Lobby;) state = await Flow.TransitToStateAsync(state);
            // After a destroy another scene is already on its way, so none is loaded here.
            if (!_hasEnded) Scenes.Load(Overview.SceneName);
        }
    }

    public static void FadeToFinal(Container services, SceneObject main) =>
        services.Resolve<IBackgroundController>().AnimateFadeOut(delay: 1, duration: 1, onComplete: null);

    /// A crossword that solves itself. A touch selects a word.
    public static void PlayGrid(Container services, SceneObject stage)
    {
        // Comes before the season and its crossword are read.
        services.Resolve<IDatabaseLoader>().Prepare();
        var crossword = services.Resolve<ISeasonsBalanceRepository>().Seasons[4].Levels[1].Crossword;
        var game = services.Resolve<IGridBasedGameRepository>().Get("gallery", new NullModeSpecificData(), crossword, levelNumber: 1)!;
        var layout = GridViewConfig.Instance.Get(game.State.GridWidth, game.State.GridHeight, oldFormat: false);
        var grid = Group("Grid").Under(stage).Pin(Middle);
        grid.Transform.LocalPosition = new Vector3(0, 0, -1);
        // Each PuzzleId may occur once, as ToDictionary throws on a second.
        var words = game.State.Words!.ToDictionary(static word => word.PuzzleId, static word => new GameGridWords(word.PuzzleId));
        // The number of rows is fixed by GridSize, whatever the size of the crossword, and Show
        // reads one row of CellData for each of them.
        var rows = new GameGridRow[GameGridBuilder.GridSize];
        for (var i = 0; i < rows.Length; i++) rows[i] = BuildRow(i);
        Show();
        // Joins each word with the tiles of its letters. A tile where two words cross is added to
        // both.
        foreach (var word in game.State.Words!)
            foreach (var letter in word.Letters)
                words[word.PuzzleId].AddGridTile(rows[letter.RowIndex].Tiles[letter.ColumnIndex]);
        Tweens.Wait(SolvesEvery, Reveal, stage);

        GameGridRow BuildRow(int number)
        {
            var row = new GameGridRowTemplate().Instantiate<GameGridRow>(grid.Transform);
            // Rows run downwards from the start position. With cells 100 high and a spacing of 10,
            // row 3 would lie 330 below it.
            row.Transform.LocalPosition = new Vector3(layout.StartPosition.X, layout.StartPosition.Y - number * (layout.CellHeight + layout.SpacingY), 0);
            row.SetupRow(layout);
            // Every row keeps its own number, since it is a parameter here, and the click supplies
            // the column. Selecting changes the game's state, so the rows are drawn anew.
            row.SetOnClick(column =>
            {
                game.SetSelectedGridCell(number, column, usePowerUp: false);
                Show();
            });
            return row;
        }

        // Passes the whole state to the rows. It has to be called after each change, because the
        // rows don't follow the game by themselves.
        void Show()
        {
            var cells = game.State.CellData;
            for (var i = 0; i < rows.Length; i++) rows[i].SetState(cells[i]);
        }

        // Reveals one letter and starts the animation of the tiles concerned before Show gives
        // them their new state.
        void Reveal()
        {
            foreach (var reveal in new MultipleLetterReveal().DoReveal(1, game))
                foreach (var letter in reveal.LetterReveals)
                    rows[reveal.RowIndex].AnimateTile(letter.ColumnIndex);
            Show();
            // Whether the game is over is decided now and not after the wait, so End follows the
            // last letter after one pause.
            Tweens.Wait(SolvesEvery, game.GameOver ? End : Reveal, stage);
        }

        void End()
        {
            // All rows are prepared first and vanish together one pause later.
            foreach (var row in rows) row.PrepareTilesForDisappearance();
            Tweens.Wait(SolvesEvery, () => Array.ForEach(rows, static row => row.DisappearTiles()), stage);
        }
    }
}

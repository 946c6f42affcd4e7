/*
 * Plays one daily challenge by clicking, from the lobby through the crossword to the monthly
 * rewards. Level progress and an empty sync reply are set up first, then the game scene is loaded
 * directly, and the balance is cut down to known thresholds and four words before the challenge is
 * opened. Between the clicks WaitFor lets popups and animations run, since a click that comes too
 * early would miss its target.
 */
using KestovarWords.App;
using KestovarWords.Challenges;
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class DailyChallengePlayedTests : GameTest
{
    const float Frame = 1 / 15f;

    [Fact]
    public void The_crossword_of_the_day_leads_from_the_lobby_to_its_stars_and_back()
    {
        var application = GameApplication.Start(new LaunchOptions { InputType = GameInputType.CircleInput }, new PhoneInstaller());
        using (var bridge = application.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (bridge.Data.SeasonNumber, bridge.Data.LevelIndex, bridge.Data.TotalLevelsCompleted) = (3, 1, 13);
        application.Resolve<IDataBucket>().Put(new GameSceneParameters(new GameSyncDTO()));
        Scenes.Load(SceneNames.Game);
        Step(2);
        var player = new Player(Game, frames => Step(frames, Frame));
        // The first points of a week have their own explanation.
        using (var tutorials = Game.Resolve<IFtueProgressRepository>().GetUpdateBridge()) tutorials.Data.CompletedTutorials = ["MasteryChallengeGameFtue", "MasteryChallengeLobbyFtue"];
        var balance = Game.Resolve<IDailyChallengeBalanceRepository>();
        using (var bridge = balance.GetUpdateBridge())
        {
            (bridge.Data.StarThreshold1, bridge.Data.StarThreshold2, bridge.Data.StarThreshold3) = (5, 10, 15);
            // Keeps the first four words of a day; with fewer the count would be negative and
            // RemoveRange would throw.
            foreach (var day in bridge.Data.Days) day.Crossword.Words.RemoveRange(4, day.Crossword.Words.Count - 4);
        }

        // The day's gifts come first.
        WaitFor(() => SceneObject.FindFirst<DailyBonusPopupView>() is { } gifts && Player.CanPress(gifts.CloseButtons[0].Object));
        player.Click(SceneObject.FindFirst<DailyBonusPopupView>()!.CloseButtons[0].Transform.Position);
        WaitFor(() => SceneObject.FindFirst<DailyBonusPopupView>() == null);
        Press("DailyChallenge");
        WaitFor(() => SceneObject.FindFirst<DailyChallengeIntroAnimation>() != null);
        // The lamplighter explains the stars.
        WaitFor(() => SceneObject.FindFirst<FtuePopupView>() is { Transform.LocalScale.X: 1 });
        Step(20, Frame);
        player.Click(SceneObject.FindFirst<FtuePopupView>()!.Transform.Position);
        WaitFor(() => SceneObject.FindFirst<FtuePopupView>() == null);
        var words = balance.Levels[1].Words;
        foreach (var word in words)
        {
            // Waits until the clue of this very word is shown and its button works, so that no
            // letters are entered while the word before is still being finished.
            WaitFor(() => SceneObject.FindFirst<ClueView>() is { LeftButton.Interactable: true } clue && clue.ActiveText.Content == word.Question.Clue);
            player.Answer(word, GameInputType.CircleInput);
            // While the spare letters still leave, the answer is safe from whoever closes the game or touches another word.
            if (word == words[0])
            {
                Loop.SetPaused(true);
                // No frame has run since the pause, so the answer must have been recorded by then
                // at the latest.
                Assert.Equal(1, Game.Resolve<IDailyChallengeCrosswordProgressRepository>().SolvedCount);
                Loop.SetPaused(false);
            }
            // Touches another letter right after the second answer. The next round still waits for
            // the third word's clue, so the touch must not upset the order.
            if (word == words[1]) player.Click(SceneObject.FindAll<LetterView>().Last().Transform.Position);
        }
        WaitFor(() => SceneObject.FindFirst<DailyChallengeCircleStarBarView>() is { PointsText.Content: "12" });
        WaitFor(() => SceneObject.FindFirst<SummaryView>() is { NextButton.Object.Active: true });
        Assert.Equal("STARS COLLECTED TODAY: 2", SceneObject.FindFirst<SummaryStarsAnimation>()!.HeaderText.Content);

        player.Click(SceneObject.FindFirst<SummaryView>()!.NextButton.Transform.Position);
        WaitFor(() => SceneObject.FindFirst<LobbyView>() is { DailyChallengeButton.CompletedLabel.Active: true });
        Press("DailyChallenge");
        // The day is done, so the same button now opens the monthly rewards instead of the
        // crossword.
        WaitFor(() => SceneObject.FindFirst<MonthlyRewardsPopupView>() is { PlayerStars.Text.Content: "2" });

        void Press(string name)
        {
            // Single below throws when no button or more than one has the name, so the lobby must
            // be there before the search begins.
            WaitFor(() => SceneObject.FindFirst<LobbyView>() is { IsFading: false });
            player.Click(SceneObject.FindAll<TarvoButton>().Single(button => button.Name == name).Transform.Position);
        }
    }

    /// <summary>
    /// Checks before each frame, so a condition that already holds costs none. After 400 frames of
    /// 1/15 second, about 27 seconds of game time, the test fails instead of hanging.
    /// </summary>
    void WaitFor(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 400, "It never came.");
            Step(1, Frame);
        }
    }
}

/*
 * Follows a level through the moments when play is interrupted or ends: the top bar in a tutorial,
 * a pause right after a word, a reminder, and the back key after the last word. The tests enter
 * words through Player and then compare what the scene shows with what the repositories hold. A
 * test that needs a later level starts the game once to reach the repository, changes the
 * progress, and starts again so that the level opens from it.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

/// What the player may press while a level is played, and when it is over.
public class LevelEndTests : GameTest
{
    const GameInputType Style = GameInputType.CircleInput;

    [Fact]
    public void Nothing_leads_out_of_a_tutorial_level()
    {
        var player = Start(Style);
        player.WaitForQuestion();
        var topBar = SceneObject.FindFirst<TopBarView>()!;
        Assert.False(topBar.InputEnabled);
        var question = player.Question!;
        player.Answer(question, Style);
        // Question is null while none waits for an answer, so both parts are needed to reach the
        // next one.
        player.Wait(() => player.Question is { } next && next != question);
        Assert.False(topBar.InputEnabled);
    }

    [Fact]
    public void A_word_is_stored_with_its_points_when_the_game_is_closed_at_once()
    {
        var player = Start(Style);
        player.WaitForQuestion();
        var letters = player.Question!.Answer.Length;
        player.Answer(player.Question, Style);
        Loop.SetPaused(true);
        // As if the game had been killed now.
        Assert.Equal((1, letters), Stored());
        Loop.SetPaused(false);
        player.WaitForQuestion();
        // Going on after the pause must not count the word a second time.
        Assert.Equal((1, letters), Stored());

        (int Words, int Points) Stored()
        {
            var storage = Game.Resolve<IDataStorage>();
            // A new repository on the same storage sees only what has been written, not what the
            // running game still holds in memory.
            using var words = new CrosswordProgressRepository(storage);
            Assert.True(storage.TryLoad<PlayerSeasonProgressDTO>(out var progress, DataType.Dynamic, "MetaProgress"));
            return (words.SolvedCount, progress!.MasteryPoints);
        }
    }

    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void Whoever_is_called_away_is_reminded_of_the_word_that_was_asked_last(GameInputType style)
    {
        var player = Start(style);
        player.WaitForQuestion();
        var first = player.Question!;
        player.Answer(first, style);
        player.Wait(() => player.Question is { } next && next != first);
        var reminder = new AnswerForLastTriedPuzzle(Game.Resolve<ICrosswordProgressRepository>(), Game.Resolve<ILocalNotificationRepository>());
        // The second word has been asked but not answered, and the reminder must name that one,
        // not the first.
        Assert.Contains(player.Question!.Answer, reminder.GetData().Message);
    }

    /// The back key comes so many frames after the last letter.
    [Theory]
    [InlineData(4)]
    [InlineData(13)]
    [InlineData(16)]
    [InlineData(19)]
    public void Whoever_leaves_after_the_last_word_still_sees_what_was_won(int frames)
    {
        Start(Style);
        using (var bridge = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (bridge.Data.SeasonNumber, bridge.Data.LevelIndex, bridge.Data.TotalLevelsCompleted) = (3, 0, 12);
        var player = Start(Style);
        var seasons = Game.Resolve<ISeasonsController>();
        BalanceWordDTO? answered = null;
        // The words only set the number of rounds. Which one is answered depends on the clue on
        // the screen.
        foreach (var _ in seasons.GetCurrentLevelCrossword()!.Words)
        {
            player.Wait(IsAskedAnew);
            player.Answer(answered = player.Question!, Style);
        }
        Step(frames, 1 / 15f);
        Keyboard.ReportKey(Key.Escape, released: true);
        // A new question ends the wait as well, so that a lost summary fails at the next line
        // instead of running into the timeout.
        player.Wait(() => SceneObject.FindFirst<SummaryView>() != null || IsAskedAnew());
        Assert.NotNull(SceneObject.FindFirst<SummaryView>());
        // Twelve levels were completed before. The thirteenth has to be counted exactly once,
        // which puts the player on level 14.
        Assert.Equal(14, seasons.TotalPlayerLevel);

        // Before the first answer answered is null, so any question counts as new.
        bool IsAskedAnew() => player.Question is { } question && question != answered;
    }
}

using KestovarWords.App;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Level;

namespace KestovarWords.Tests;

/// The whole game as it is started, played through its pointer.
public class SeasonsPlayedTests : LoopTest
{
    const int Seasons = 3;

    readonly DataFolder _folder = new();

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }

    Player Start(GameInputType style)
    {
        GameApplication.Start(new LaunchOptions { InputType = style });
        Scenes.Load(SceneNames.Game);
        Step(4);
        return new Player((Container)Scenes.Active.Injector!, frames => Step(frames, 1 / 15f));
    }

    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void Three_seasons_are_played_and_paid(GameInputType style)
    {
        var player = Start(style);
        var game = (Container)Scenes.Active.Injector!;
        var (seasons, inventory, streaks) = (game.Resolve<ISeasonsController>(), game.Resolve<IPlayerInventory>(), game.Resolve<IWordStreakBalance>());
        var (coins, letters) = (inventory.Coins, 0);
        var levels = 0;
        while (seasons.SeasonNumber <= Seasons)
        {
            var level = seasons.GetCurrentLevel()!;
            var (season, index) = (seasons.SeasonNumber, seasons.SeasonLevel);
            // Every third level begins with a right answer and a wrong one.
            var mistake = ++levels % 3 == 0;
            for (var solved = 0; seasons.TotalPlayerLevel == levels; solved++)
            {
                player.Wait(() => player.Question is not null || seasons.TotalPlayerLevel > levels);
                if (player.Question is not { } question) break;
                if (mistake && solved == 1)
                {
                    player.AnswerWrongly(question, style);
                    player.Wait(() => player.Question == question);
                }
                player.Answer(question, style);
                var answered = question.Id;
                player.Wait(() => player.Question?.Id != answered);
            }
            var words = level.Crossword.Words.Count;
            coins += (int)(level.CoinsReward * streaks.GetStreakInfo(mistake ? words - 1 : words).RegularRewardMultiplier);
            letters += level.Crossword.Words.Sum(word => word.Answer.Length);
            Assert.Equal((levels + 1, coins), (seasons.TotalPlayerLevel, inventory.Coins));
            Assert.True(index < 8 ? seasons.SeasonLevel == index + 1 : seasons.SeasonNumber == season + 1);
            player.SkipSummary();
        }
        Assert.Equal(27, levels);
        Assert.Equal(seasons.MasteryPoints, inventory.MasteryPoints);
        Assert.True(seasons.MasteryPoints > letters);
    }

    [Fact]
    public void A_wrong_word_is_erased_and_typed_anew()
    {
        var player = Start(GameInputType.KeyboardInput);
        player.WaitForQuestion();
        var question = player.Question!;
        player.AnswerWrongly(question, GameInputType.KeyboardInput);
        player.WaitForQuestion();
        foreach (var _ in question.Answer) Strike(Keyboard.Backspace);
        foreach (var letter in question.Answer) Strike(letter);
        player.WaitForQuestion();
        Assert.NotEqual(question, player.Question);
    }

    void Strike(char key)
    {
        Keyboard.ReportLetter(key, released: false);
        Keyboard.ReportLetter(key, released: true);
        Step();
    }
}

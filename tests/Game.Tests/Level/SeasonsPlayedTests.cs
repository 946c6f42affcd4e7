using KestovarWords.App;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Tests;

public class SeasonsPlayedTests : GameTest
{
    const int Seasons = 3;

    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void Three_seasons_are_played_and_paid(GameInputType style)
    {
        var player = Start(style);
        var (seasons, inventory, streaks) = (Game.Resolve<ISeasonsController>(), Game.Resolve<IPlayerInventory>(), Game.Resolve<IWordStreakBalance>());
        var (coins, letters) = (inventory.Coins, 0);
        var levels = 0;
        while (seasons.SeasonNumber <= Seasons)
        {
            var level = seasons.GetCurrentLevel()!;
            var (season, index) = (seasons.SeasonNumber, seasons.SeasonLevel);
            var mistake = ++levels % 3 == 0;
            player.PlayLevel(style, mistake);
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

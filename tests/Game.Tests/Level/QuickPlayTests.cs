using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// Players who know the next word before the last one has been celebrated.
public class QuickPlayTests : GameTest
{
    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void Words_found_in_a_row_wait_for_no_celebration_and_each_has_its_own(GameInputType style)
    {
        StartAt(season: 2, level: 0, style);
        var player = new Player(Game, frames => Step(frames, 1 / 60f));
        player.WaitForQuestion();
        var seasons = Game.Resolve<ISeasonsController>();
        var (points, start) = (seasons.MasteryPoints, Time.Now);
        var celebrated = 0;
        while (seasons.GetCurrentLevelCrossword()!.Words[^1].Id != player.Question!.Id)
        {
            var question = player.Question;
            player.Answer(question, style);
            player.Wait(() => player.Question is { } next && next != question);
            points += question.Answer.Length;
            Assert.Equal(points, seasons.MasteryPoints);
            celebrated = Math.Max(celebrated, SceneObject.FindAll<FlyingRewardEffect>().DistinctBy(effect => effect.Transform.Position).Count());
        }
        Assert.InRange(Time.Now - start, 0, 2);
        Assert.True(celebrated > 1);
        Step(30);
        Assert.Equal($"{points}", SceneObject.FindFirst<TopBarView>()!.MasteryText.Content);
    }
}

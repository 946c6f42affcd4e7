using KestovarWords.App;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Home;
using KestovarWords.Level;

namespace KestovarWords.Tests;

/// What follows a level, in the whole game as it is started.
public class SummaryTests : LoopTest
{
    const float Frame = 1 / 15f;

    readonly DataFolder _folder = new();
    readonly Container _game;
    readonly Player _player;

    public SummaryTests()
    {
        GameApplication.Start(new LaunchOptions { InputType = GameInputType.CircleInput });
        Scenes.Load(SceneNames.Game);
        Step(4);
        _game = (Container)Scenes.Active.Injector!;
        _player = new Player(_game, frames => Step(frames, Frame));
    }

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void The_summary_counts_what_was_won_lights_a_window_and_leads_to_the_next_level()
    {
        var (seasons, inventory) = (_game.Resolve<ISeasonsController>(), _game.Resolve<IPlayerInventory>());
        var before = inventory.Coins;
        while (seasons.TotalPlayerLevel == 1)
        {
            _player.Wait(() => _player.Question is not null || seasons.TotalPlayerLevel > 1);
            if (_player.Question is not { } question) break;
            _player.Answer(question, GameInputType.CircleInput);
            _player.Wait(() => _player.Question != question);
        }

        _player.Wait(() => SceneObject.FindFirst<SummaryView>() != null);
        var (summary, topBar) = (SceneObject.FindFirst<SummaryView>()!, SceneObject.FindFirst<TopBarView>()!);
        var windows = summary.SeasonProgress.Object.GetAllInChildren<SeasonProgressCell>().ToList();
        Assert.Equal(9, windows.Count);
        Assert.True(windows[0].Active.Object.Active);
        Assert.Equal($"{before}", topBar.CoinText.Content);

        _player.Wait(() => windows[1].Active.Object.Active);
        Assert.True(windows[0].Complete.Object.Active);
        Assert.Equal("Level 1 complete", summary.Animations.TitleAnimation.Text.Content);
        Assert.Equal($"${inventory.Coins - before}", summary.Animations.MoneyAnimation.Text.Content);
        Assert.Equal(($"{inventory.Coins}", $"{seasons.MasteryPoints}"), (topBar.CoinText.Content, topBar.MasteryText.Content));

        _player.WaitForQuestion();
        Assert.False(summary.Object.Active);
    }

    [Fact]
    public void A_tap_ends_the_summary_whenever_it_comes()
    {
        var summary = SceneObject.FindFirst<SummaryView>(includeInactive: true)!;
        var season = _game.Resolve<ISeasonsController>().GetSeasonProgress()!;
        summary.SkipButtonClickEvent += summary.SkipAnimation;
        for (var frames = 0; frames < 75; frames += 2)
        {
            var (coins, points) = (0, 0);
            summary.SetProgressData(season, season);
            summary.SetData(new SummaryAnimationsData(0, 3, PassType.Fast, new SummaryAnimationsMoneyData(20, 60), new SummaryAnimationsMetaData(0, 12)));
            summary.Show(null);
            var play = summary.PlayRegularAnimationAsync(_ => coins++, _ => points++);
            Step(frames, Frame);
            _player.Click(default);
            Assert.Equal((1, 1), (coins, points));
            // A window that is being lit when the tap comes takes a second.
            Step(15, Frame);
            Assert.True(play.IsCompletedSuccessfully, $"The tap after {frames} frames was lost.");
            summary.Hide(null);
            Step(8, Frame);
            Assert.False(summary.Object.Active);
            Assert.Equal((1, 1), (coins, points));
        }
    }
}

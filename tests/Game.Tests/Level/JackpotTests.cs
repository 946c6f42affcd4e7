/*
 * Checks the jackpot at three levels: the bare arithmetic, the ring in a played level, and the
 * ring's place on the screen. The arithmetic needs no scene and takes its settings from Record.
 * The other tests open a level with StartAt, wait for a question so that the ring is there, and
 * read it through Ring, which searches the scene anew each time and so also finds the ring of a
 * level opened later.
 */
using System.Globalization;
using System.Numerics;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// The level whose jackpot shrinks with every wrong word.
public class JackpotTests : GameTest
{
    const GameInputType Style = GameInputType.CircleInput;

    sealed record Record(float ReductionPercent, float MinimumPrizePercent, int MaxCoinRewardAmount) : IMarbixRepository;

    static MarbixJackpotView Ring => SceneObject.FindFirst<MarbixJackpotView>()!;

    /// <summary>
    /// With a reduction of 0.25 each wrong word takes 250 of the 1000: one leaves 750, three leave
    /// 250, and nine still leave 250. A reduction of 0 allows 0 attempts and keeps the full 1000.
    /// What is shown and what is paid are expected separately, as they can differ: 0.3 and 0.1
    /// after two wrong words give 400 shown and 399 paid.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.25f, 0, 3, 1000, 1000)]
    [InlineData(0.25f, 0.25f, 1, 3, 750, 750)]
    [InlineData(0.25f, 0.25f, 3, 3, 250, 250)]
    [InlineData(0.25f, 0.25f, 9, 3, 250, 250)]
    [InlineData(0.2f, 0.2f, 4, 4, 400, 199)]
    [InlineData(0.3f, 0.1f, 2, 2, 400, 399)]
    [InlineData(0, 0.25f, 5, 0, 1000, 1000)]
    public void A_wrong_word_costs_a_part_of_the_jackpot(float reduction, float minimum, int wrong, int attempts, int shown, int paid)
    {
        var jackpot = new Record(reduction, minimum, 1000);
        Assert.Equal((attempts, shown, paid), (jackpot.MaxAttempts(), jackpot.ShownAfter(wrong), jackpot.PaidAfter(wrong)));
    }

    [Fact]
    public void The_ring_shows_what_is_left_also_after_coming_back()
    {
        var player = StartAt(season: 4, level: 4);
        Step(10);
        Assert.True(SceneObject.FindFirst<MarbixView>()!.Intro.Object.Active);
        player.WaitForQuestion();
        Step(20);
        var jackpot = Game.Resolve<IMarbixRepository>().MaxCoinRewardAmount;
        // Multiplied before it is divided, so that the integer division drops no more than the
        // fraction of the result: 1000 gives 750.
        var left = jackpot * 3 / 4;
        Assert.Equal($"{jackpot}", Ring.CoinText.Content);
        player.AnswerWrongly(player.Question!, Style);
        Step(30);
        Assert.Equal(($"{left}", 0), (Ring.CoinText.Content, Ring.Quarters[3].FillAmount));

        // Start and not StartAt, which would write season and level again. The mistake has to be
        // known from what was stored, and the intro must not come a second time.
        player = Start(Style);
        Step(4);
        Assert.False(SceneObject.FindFirst<MarbixView>()!.Intro.Object.Active);
        player.WaitForQuestion();
        Assert.Equal($"{left}", Ring.CoinText.Content);
        var coins = Game.Resolve<IPlayerInventory>().Coins;
        var reward = Game.Resolve<ISeasonsController>().GetCurrentLevel()!.CoinsReward;
        player.PlayLevel(Style);
        // No further mistake is made, so the level's reward is paid twice and the reduced jackpot
        // once on top.
        Assert.Equal(coins + 2 * reward + left, Game.Resolve<IPlayerInventory>().Coins);
    }

    [Fact]
    public void The_jackpot_counts_up_once_and_never_again()
    {
        StartAt(season: 4, level: 4).WaitForQuestion();
        Ring.Darken();
        // Starts the ring again with numbers of its own, so that the test doesn't depend on the
        // jackpot of the level.
        Ring.Initialize(3, 1000, 3);
        // Counted reads before it steps, so its first entry is the text right after Initialize,
        // which has to be 0.
        var shown = Counted(frames: 10);
        Assert.Equal(shown.Order(), shown);
        Assert.Equal((0, 1000), (shown[0], shown[^1]));

        Ring.Decrement(750);
        Step(2);
        // Whoever types fast makes the next mistake before the last one is counted.
        Ring.Decrement(500);
        shown = Counted(frames: 30);
        // Equal to its own sorted copy means that it never rises, while standing still is allowed.
        // A count to 750 that went on beside the one to 500 would show up here.
        Assert.Equal(shown.OrderDescending(), shown);
        Assert.Equal(500, shown[^1]);
    }

    /// What the ring says in each frame.
    int[] Counted(int frames)
    {
        var shown = new int[frames];
        for (var i = 0; i < frames; i++)
        {
            shown[i] = int.Parse(Ring.CoinText.Content, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
            Step(1, 1 / 15f);
        }
        return shown;
    }

    /// Width and height of the window.
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1600, 900)]
    [InlineData(450, 1000)]
    [InlineData(300, 480)]
    public void The_ring_covers_no_square(int width, int height)
    {
        // The window size outlives the test, so it is set back even when an assertion fails.
        try
        {
            foreach (var season in new[] { 2, 3, 5, 8 })
            {
                var level = season == 2 || season == 3 ? 2 : 4;
                StartAt(season, level).WaitForQuestion();
                Screen.Resize(width, height);
                Step(3);
                var ring = Ring.Transform;
                foreach (var square in SceneObject.FindAll<BaseLetterView>())
                {
                    var reach = Vector2.Abs(new Vector2(square.Transform.Position.X - ring.Position.X, square.Transform.Position.Y - ring.Position.Y));
                    // Half the width of a square plus that of the ring, each by its own scale. At
                    // scale 1 for both that is 70 + 210 = 280.
                    var half = 70 * square.Transform.LossyScale.X + 210 * ring.LossyScale.X;
                    // Two boxes are clear of each other once they are far enough apart along one
                    // axis, hence the larger of the two distances: (300, 0) passes at 280.
                    Assert.True(Math.Max(reach.X, reach.Y) >= half, $"Season {season}: {reach} is nearer than {half}.");
                }
            }
        }
        finally
        {
            Screen.Resize(720, 1280);
        }
    }
}

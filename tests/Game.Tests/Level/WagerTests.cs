/*
 * Covers the final level of a season from its layout and arithmetic to the popup in which the
 * wager is placed. The theories call the controller and the command directly with made-up
 * crosswords and sums. The other tests mostly go through OpenPopup, which fills the purse and
 * waits for the question, and then start the game again to see what was remembered. CurrentWager
 * tells the states apart: -1 while undecided, 0 for playing without a bet, otherwise the stake.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// The last level of a season, on whose clean solution the player bets.
public class WagerTests : GameTest
{
    const GameInputType Style = GameInputType.CircleInput;
    const int Coins = 150;

    /// <summary>
    /// Resolved at each read, so that no test keeps an instance from before another Start.
    /// </summary>
    static IPlayerInventory Purse => Game.Resolve<IPlayerInventory>();

    static IFinalKestovarAltWagerSharedRepository Wager => Game.Resolve<IFinalKestovarAltWagerSharedRepository>();

    static FinalKestovarAltBetPopupView? Popup => SceneObject.FindFirst<FinalKestovarAltBetPopupView>();

    /// <summary>
    /// The expected column is (10 - longest word) / 2 in whole numbers: 7 letters give 1, 11 give 0
    /// and 12 give -1. The row depends on the number of words, so four words begin at row 3.
    /// </summary>
    [Theory]
    [InlineData(new[] { 7, 3, 5, 4 }, 1, 3)]
    [InlineData(new[] { 5, 5, 5, 5, 5 }, 2, 2)]
    [InlineData(new[] { 4, 4, 4 }, 3, 4)]
    [InlineData(new[] { 11 }, 0, 4)]
    [InlineData(new[] { 12, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3 }, -1, -1)]
    public void The_answers_lie_below_each_other(int[] lengths, int column, int row)
    {
        var rebuilt = FinalKestovarAltModeController.RebuildCrossword(Crossword(lengths));
        Assert.Equal(lengths.Select((_, i) => (column, row + i, true)), rebuilt.Words.Select(word => (word.StartColumn, word.StartRow, word.IsHorizontal)));
    }

    /// <summary>
    /// The letters of all words are added up: 28 are split into words of 8 and 20. The cases sit on
    /// both sides of each border.
    /// </summary>
    [Theory]
    [InlineData(28, "Easy")]
    [InlineData(29, "Average")]
    [InlineData(38, "Average")]
    [InlineData(39, "Challenging")]
    public void More_letters_make_it_harder(int letters, string difficulty) =>
        Assert.Equal(difficulty, FinalKestovarAltModeController.GetDifficulty(Crossword(letters - 20, 20)));

    /// <summary>
    /// The stake is doubled before the multiplier applies: 1.5 * (100 + 2 * 50) = 300. Halves go to
    /// the even number, so 151.5 becomes 152 and 148.5 becomes 148.
    /// </summary>
    [Theory]
    [InlineData(100, 50, 1.5f, 300)]
    [InlineData(101, 0, 1.5f, 152)]
    [InlineData(99, 0, 1.5f, 148)]
    public void A_won_wager_comes_back_twice_and_grows_with_the_streak(int levelCoins, int wager, float multiplier, int paid) =>
        Assert.Equal(paid, FinalKestovarAltLevelCompleteCommand.GetCoins(levelCoins, wager, multiplier));

    /// <summary>
    /// The share is a percentage: 40 points at 150 percent make 60, and 10 at 33 percent make 3.
    /// </summary>
    [Theory]
    [InlineData(40, 150, 60)]
    [InlineData(10, 33, 3)]
    [InlineData(25, 120, 29)]
    [InlineData(40, 0, 0)]
    public void The_wager_decides_on_the_points_too(int points, int percentage, int paid) =>
        Assert.Equal(paid, FinalKestovarAltLevelCompleteCommand.GetShare(points, percentage));

    [Fact]
    public void A_wager_is_placed_once_however_often_the_level_is_opened()
    {
        var player = OpenPopup();
        // With 150 coins the slider starts at the third choice, which costs 100, and falls back to
        // it when pushed further.
        Assert.Equal(2, Popup!.BetSlider.Value);
        // More than the player has.
        Popup.BetSlider.Value = 4;
        Assert.Equal(2, Popup.BetSlider.Value);
        player.Click(Popup.GoButton.Transform.Position);
        Assert.NotNull(Popup);
        // The stake has left the purse while the popup is still there.
        Assert.Equal((Coins - 100, 100, true), (Purse.Coins, Wager.CurrentWager, Wager.IsWagerActive));

        player = Start(Style);
        player.WaitForQuestion();
        // A second start neither asks nor charges again. The badge shows 200, twice the stake.
        Assert.Equal((Coins - 100, "200"), (Purse.Coins, Badge.BetText.Content));
        player.AnswerWrongly(player.Question!, Style);
        player.WaitForQuestion();
        Assert.True(SceneObject.FindFirst<MissedAnimation>()!.Object.Active);

        player = Start(Style);
        player.WaitForQuestion();
        Step(20);
        // The mistake survives the restart: the badge appears struck through and half transparent,
        // without playing the animation of the miss again.
        Assert.Equal((Coins - 100, 1, 0.5f), (Purse.Coins, Badge.RedLine.LocalScale.X, Badge.CanvasGroup.Alpha));
        Assert.Null(SceneObject.FindFirst<MissedAnimation>());

        // Given up with the progress to which it belonged, it takes the mistake along.
        using (var wager = Wager.GetUpdateBridge()) wager.Data = new();
        Start(Style);
        Step(20);
        Assert.NotNull(Popup);
        Assert.Equal(0, Game.Resolve<IFinalKestovarAltCrosswordProgressRepository>().IncorrectAttempts);
    }

    [Fact]
    public void Who_closes_the_question_plays_without_a_wager()
    {
        OpenPopup();
        Keyboard.ReportKey(Key.Escape, released: true);
        Step(20);
        // Escape counts as an answer, stored as a wager of 0, and does not lead to the lobby.
        Assert.Equal((Coins, 0, true), (Purse.Coins, Wager.CurrentWager, Badge.NoBetBlock.Active));
        Assert.Null(SceneObject.FindFirst<LobbyView>());
    }

    [Fact]
    public void Who_wants_more_coins_first_is_asked_again_later()
    {
        var player = OpenPopup();
        player.Click(Popup!.GetCashByAdsButton.Transform.Position);
        // The shop says that it has nothing to sell without a network.
        player.Wait(() => SceneObject.FindFirst<InformationPopupView>() is not null);
        // Going to the shop decides nothing, so the wager stays at -1 and the question returns
        // after a restart.
        Assert.Equal((Coins, -1), (Purse.Coins, Wager.CurrentWager));
        Start(Style);
        Step(10);
        Assert.NotNull(Popup);
    }

    [Fact]
    public void Who_leaves_during_the_scene_hears_the_music_again_and_sees_all_of_it_next_time()
    {
        var player = StartAt(season: 4, level: 8);
        Step(30);
        // The scene has a tune of its own.
        Assert.Equal(MusicService.ZERO_VOLUME, MusicVolume);
        Keyboard.ReportKey(Key.Escape, released: true);
        player.Wait(() => !IsSceneShown);
        Step(11);
        Assert.Equal(MusicService.MAX_VOLUME, MusicVolume);
        player.Wait(() => IsSceneShown);
        Step(25);
        Assert.True(IsSceneShown);
        player.Wait(() => Popup is not null);
    }

    [Theory]
    [InlineData(10, new[] { 25, 50, 100, 200, 300 }, false)]
    [InlineData(150, new int[0], true)]
    public void There_may_be_nothing_to_choose(int coins, int[] bets, bool canGo)
    {
        var popup = new FinalKestovarAltBetPopupTemplate().Instantiate<FinalKestovarAltBetPopupView>();
        // Begins with something other than the default, so that the last check proves that the
        // popup really answered.
        var answer = new FinalKestovarAltReward(Bet: 1, 1, true);
        popup.CloseClickEvent += given => answer = given;
        popup.SetData(new WagerProposePopupData(coins, bets, "Easy", bets));
        Assert.Equal(canGo, popup.GoButton.Enabled);
        if (canGo) popup.GoButton.OnPointerClick(new PointerEvent());
        if (canGo) Assert.Equal(default, answer);
    }

    static bool IsSceneShown => SceneObject.FindFirst<WinterDress>() is not null;

    /// <summary>
    /// NaN equals neither volume constant, so a volume that the mixer does not know fails the test.
    /// </summary>
    static float MusicVolume => MusicService.Instance.Mixer.TryGetVolume(MusicService.VOLUME_ALL_MUSIC, out var volume) ? volume : float.NaN;

    static WagerView Badge => SceneObject.FindFirst<WagerView>()!;

    /// <summary>
    /// The first Start is there so that the purse can be filled; the second opens the final level
    /// with those coins.
    /// </summary>
    Player OpenPopup()
    {
        Start(Style);
        using (var bridge = Game.Resolve<IPlayerInventoryRepository>().GetUpdateBridge()) bridge.Data.Coins = Coins;
        var player = StartAt(season: 4, level: 8);
        // The scene before it is seen to its end.
        Step(80);
        Assert.NotNull(Popup);
        return player;
    }

    static BalanceCrosswordDTO Crossword(params int[] lengths) => new()
    {
        Words = [.. lengths.Select(length => new BalanceWordDTO { Question = new BalanceQuestionDTO { Answer = new string('A', length) } })],
    };
}

/*
 * Tries the power-up bar: who pays, when, with charges or coins, and what happens when a choice is
 * given up or can't be paid for. The constructor makes the circle view visible, fills the purse
 * and only then resolves, shows and runs the bar. Each test puts its own task behind
 * ActivatePowerUpFunc, so it decides when help comes and whether it does. Changes of game state
 * aren't carried out but noted as events.
 */
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// Presses the real buttons over a real purse; only the crossword is played by the test.
public class PowerUpsTests : FeatureTest
{
    /// <summary>
    /// What the tests expect to be taken from the purse; they have to agree with the prices that
    /// the game's data sets.
    /// </summary>
    const int LetterPrice = 150, ChosenLetterPrice = 240;

    readonly PowerUpsController _bar;
    readonly CirclePowerUpsView _view;
    readonly TopBarView _topBar;
    readonly IPlayerInventoryRepository _purse;

    public PowerUpsTests()
    {
        (_view, _topBar) = (SceneObject.FindFirst<CirclePowerUpsView>(includeInactive: true)!, SceneObject.FindFirst<TopBarView>()!);
        // An active object under an inactive parent stays hidden, so the whole chain up to the
        // root is switched on.
        for (var at = _view.Transform; at != null; at = at.Parent) at.Object.SetActive(true);
        _purse = Services.Resolve<IPlayerInventoryRepository>();
        // Set before the bar is resolved, because the tests press the buttons of the circle view.
        using (var settings = Services.Resolve<IPlayerGameSettingsSharedRepository>().GetUpdateBridge()) settings.Data.GameInputType = GameInputType.CircleInput;
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 20;
        Own(coins: 1000, charges: 0);
        _bar = (PowerUpsController)Services.Resolve<IPowerUpsController>();
        _bar.Show();
        _bar.Run();
        Step(4);
    }

    protected override void BindStandIns(Container scene) => LeaveOut<IGameStatesController>(scene, said =>
    {
        if (said is GameStateResult result) Events.Add($"to {result.ToState}");
    });

    /// <summary>
    /// Plays a window of the crossword that can be tapped. Picked starts as null and must be set
    /// before the first click.
    /// </summary>
    sealed class Window : Component, IClickSpecificLetterPowerUp
    {
        public Action Picked { get; set; } = null!;

        public bool ClickSpecificLetterPowerUp()
        {
            Picked();
            return true;
        }
    }

    public override void Dispose()
    {
        _bar.Dispose();
        base.Dispose();
    }

    void Own(int coins, int charges)
    {
        using var bridge = _purse.GetUpdateBridge();
        bridge.Data.Coins = coins;
        foreach (var type in Enum.GetValues<PowerUpTypeDTO>()) bridge.Data.PowerUps[type] = charges;
    }

    /// <summary>
    /// A charge goes before coins: with 2 charges one is used and the 1000 coins stay, with none
    /// the price leaves 850. Help that doesn't come costs nothing.
    /// </summary>
    [Theory]
    [InlineData(2, true, 1, 1000)]
    [InlineData(0, true, 0, 1000 - LetterPrice)]
    [InlineData(2, false, 2, 1000)]
    public void Help_is_paid_for_once_it_has_come(int charges, bool comes, int chargesLeft, int coinsLeft)
    {
        Own(1000, charges);
        // Left open, this keeps the help on its way, so that the second press falls into the wait
        // and must not be paid for again.
        var help = new TaskCompletionSource<bool>();
        _bar.ActivatePowerUpFunc = _ => help.Task;
        Press(_view.RandomLetterPowerUpButton);
        Press(_view.RandomLetterPowerUpButton);
        Assert.Equal((charges, 1000), (_purse.PowerUps[PowerUpTypeDTO.RevealRandomLetter], _purse.Coins));
        help.SetResult(comes);
        Step(2);
        Assert.Equal((chargesLeft, coinsLeft), (_purse.PowerUps[PowerUpTypeDTO.RevealRandomLetter], _purse.Coins));
        // The top bar is compared only where coins were spent, and there it must read 850.
        if (charges == 0) Assert.Equal($"{coinsLeft}", _topBar.CoinText.Content);
    }

    [Theory]
    [InlineData("window", 1000 - ChosenLetterPrice)]
    [InlineData("sky", 1000)]
    [InlineData("back key", 1000)]
    public void A_window_is_lit_by_a_tap_and_anything_else_gives_the_choice_up(string choice, int coinsLeft)
    {
        // Completed with TrySetResult, since a tap and a miss may both try to end the choice and a
        // second SetResult would throw.
        var pick = new TaskCompletionSource<bool>();
        var window = new SceneObject("Window");
        // The tap at 20 falls inside this box and the one at 400 beside it.
        window.Add<BoxCollider>(it => it.Size = new(150));
        window.Add<Window>(it => it.Picked = () => pick.TrySetResult(true));
        _bar.ActivatePowerUpFunc = _ => pick.Task;
        _bar.SpecificLetterPowerUpMissClickEvent += () => pick.TrySetResult(false);
        Press(_view.RevealSpecificLettersPowerUpButton);
        Step(8);
        Assert.False(pick.Task.IsCompleted);
        if (choice == "back key") Services.Resolve<IPopupsManager>().OnEscapeClickEventHandler();
        else Click(choice == "window" ? 20 : 400, 0);
        Step(8);
        Assert.Equal(coinsLeft, _purse.Coins);
        Assert.Null(SceneObject.FindFirst<PopupView>());
    }

    [Theory]
    [InlineData("Go to shop", "to Shop")]
    [InlineData("Close", "")]
    public void Who_can_pay_neither_way_is_shown_to_the_shop(string button, string leadsTo)
    {
        Own(coins: 10, charges: 0);
        // With 10 coins and no charge the help must not even be asked for, and this would throw if
        // it were.
        _bar.ActivatePowerUpFunc = _ => throw new InvalidOperationException("Nobody pays for this.");
        Press(_view.RandomLetterPowerUpButton);
        Step(8);
        Press(button);
        Step(8);
        Assert.Equal(leadsTo, TakeEvents());
        Assert.Equal(10, _purse.Coins);
    }

    [Fact]
    public void A_button_offers_itself_to_an_idle_player_until_he_touches_or_types()
    {
        // The prompt comes some 200 steps after the last input. The letter starts the count again:
        // 199 further steps aren't enough, but 3 more are.
        Step(190);
        Assert.False(_view.IsPowerUpPromptLooping);
        Keyboard.ReportLetter('A', released: false);
        Step(199);
        Assert.False(_view.IsPowerUpPromptLooping);
        Step(3);
        Assert.True(_view.RandomLetterPowerUpButton.IsPromptLooping);
        Press(0, 0);
        Step(2);
        Assert.False(_view.IsPowerUpPromptLooping);
    }
}

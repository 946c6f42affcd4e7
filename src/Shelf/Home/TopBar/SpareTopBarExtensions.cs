/*
 * Adds two coin effects to the top bar. SendUp builds a temporary object under the bar, places
 * coins at the source and has a TweenAnimator fly them to the bar's coin icon.
 * AnimateCurrencyDeduction runs the counter from the old value to the new one while its text
 * flashes. Both only show a change; the amounts come from the caller.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// Shows at the top bar's counter how coins come and go.
public static class SpareTopBarExtensions
{
    const int MostCoins = 15, OverPopups = 2;
    const float CoinSize = 112, CoinGrowth = 1.1f, FlightSeconds = 0.7f, CoinInterval = 0.05f;
    const float AlarmSeconds = 0.25f;

    static readonly Color Alarmed = Color.FromHex("#FF6B5E");

    /// Lets coins fly from where they were won to their counter. Their number says little about the amount.
    public static void SendUp(this TopBarView topBar, int amount, LayoutRect source, Action? onComplete)
    {
        // With nothing to show, the callback still runs, at once, so a caller that waits for it
        // can go on.
        if (amount <= 0)
        {
            onComplete?.Invoke();
            return;
        }
        var flight = Group("FlyingCoins").Sized(CoinSize, CoinSize).Under(topBar.Object);
        flight.Add<SortingGroup>(static group => (group.SortingLayer, group.SortingOrder) = (SortingLayerIds.Modals, OverPopups));
        var coins = flight.Add<MultiTemplateInstantiator>(static it => it.TemplateToInstantiate = new TemplateOf(static () => Icon("coin", CoinSize)));
        // One coin for each unit up to the limit: 4 gives 4 coins, 500 gives 15.
        foreach (var coin in coins.InstantiateMany<SceneObject>(Math.Min(MostCoins, amount)))
        {
            coin!.Transform.Position = source.Position;
            // Fits the coin to the source's height and a tenth more: a source 56 high gives 56 /
            // 112 * 1.1 = 0.55.
            coin.Transform.LocalScale = new Vector3(source.Size.Y / CoinSize * CoinGrowth);
        }
        flight.Add<TweenAnimator>(animator => animator.NamedItemList.Add(new TweenAnimationItem
        {
            AnimationName = "coins",
            TweenItemType = TweenItemTypes.Instantiator,
            Instantiator = coins,
            AnimationType = AnimationTypes.MoveToObjectWithCurve,
            EaseType = Ease.InQuad,
            MoveTargetObject = topBar.CoinIcon.Object,
            AnimationLength = FlightSeconds,
            DelayTime = CoinInterval,
        })).PlayAnimationByName("coins", onComplete: () =>
        {
            // The object was made for this one flight, with its animator and instantiator, so each
            // call has to remove its own.
            EngineObject.Destroy(flight);
            onComplete?.Invoke();
        });
    }

    /// Counts down to what is left, in red.
    public static void AnimateCurrencyDeduction(this TopBarView topBar, Change<long> change)
    {
        // Sets the old value first, so the count starts there whatever the counter showed before.
        topBar.Coins.Set(change.OldValue);
        topBar.Coins.CountTo(change.NewValue);
        var (text, calm) = (topBar.CoinText, Looks.Token("Cream"));
        Tweens.Color(calm, Alarmed, AlarmSeconds, color => text.Color = color, text);
        // Waits for the first tween to end: red is reached at 0.25 seconds and the calm colour
        // again at 0.5. Without the delay both would write the same colour at once.
        Tweens.Color(Alarmed, calm, AlarmSeconds, color => text.Color = color, text).SetDelay(AlarmSeconds);
    }
}

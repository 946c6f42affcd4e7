/*
 * Builds the wager popup and hands its controls to FinalKestovarAltBetPopupView. The labels start
 * empty, and the view fills them when it is created and when it gets its data. Slider makes the
 * track with its stops and knob, while Build sets the bet labels below at the same distances. The
 * stops, the labels and the slider's range all follow from the constants at the top, so they have
 * to change together.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// Under the crown: how hard the level is, what the player owns, and how much of it is staked.
public sealed class FinalKestovarAltBetPopupTemplate : Template
{
    /// <summary>
    /// Also the number of bets that the view expects: it hides the slider for a list of any other
    /// length.
    /// </summary>
    const int Options = 5;
    /// <summary>
    /// Center is half the paper's width, Stop the distance between two stops, and EndOfTrack how
    /// far the track reaches beyond the first and last stop.
    /// </summary>
    const float Center = 610, Stop = 249, EndOfTrack = 20;

    protected override SceneObject Build()
    {
        var description = Label("", 44, "SoftInk", name: "Description").Sized(700, 64).At(Center, 118);
        var difficulty = Label("", 96, name: "Difficulty").Sized(860, 130).At(Center, 204);
        var coins = Label("", 68, name: "Coins").Sized(420, 92).At(354, 363);
        var purse = Picture("reward-claimed").Sized(546, 116).At(321, 362);
        var getCash = Part("button-theme", 546, 112, text: TextSet.GetCash, called: "GetCash").AsButton("wager_get_cash").At(899, 359);
        var getCashText = getCash.Get<TarvoButton>()!.Text!;
        getCashText.FontSize = getCashText.MaxSize = 52;
        getCashText.Object.Fill(left: 170, right: 60);
        Icon("video", 84).At(145, 56).Under(getCash);

        // Made into an array at once: the rail and the view must hold the same objects, and a lazy
        // query would build new ones at each pass. The labels below need this too.
        SceneObject[] passed = [.. Enumerable.Range(0, Options).Select(i => StopAt(i, "progress-step-done"))];
        // The 2 is the middle index of five, so the labels stand at 112, 361, 610, 859 and 1108.
        // Another number of options needs another middle.
        var labels = Enumerable.Range(0, Options).Select(i => Label("", 56, "SoftInk", name: "Bet" + i).Sized(240, 100).At(Center + (i - 2) * Stop, 626)).ToArray();
        var slider = Slider(passed);
        var prize = Label(TextSet.WagerPrize, 48, "SoftInk", 700, "Prize").Sized(1100, 70).At(Center, 726);
        var go = Part("button-lamp-large", text: TextSet.WagerGo, called: "Go").With<AlphaGroup>().AsButton("wager_go", button =>
            (button.DisabledState, button.DisabledAlpha) = (DisabledStateType.CanvasGroupAlpha, 0.45f)).At(Center, 913);
        // The disabled look chosen above fades a group, so the button has to be given the one
        // attached to it.
        go.Get<TarvoButton>()!.CanvasGroup = go.Get<AlphaGroup>();
        var close = Part("popup-close", called: "Close").AsButton().At(1130, 127);

        var paper = Part("popup", 2 * Center, 1100, called: "Paper").Pin(Middle, down: 108)
            .Holding([Icon("crown", 160).At(Center, -55), description, difficulty, purse, Icon("coin", 92).At(116, 362), coins, getCash, slider, .. labels, prize, go, close]);
        return Group("Wager", paper).With<FinalKestovarAltBetPopupView>(view =>
        {
            (view.DifficultyDescription, view.DifficultyText, view.PlayerCoinsText) = (description.Get<Text>()!, difficulty.Get<Text>()!, coins.Get<Text>()!);
            (view.BetSlider, view.PassedStops, view.BetsTexts) = (slider.Get<Slider>()!, passed, [.. labels.Select(label => label.Get<Text>()!)]);
            (view.GetCashByAdsButton, view.GoButton, view.CloseButtons) = (getCash.Get<TarvoButton>()!, go.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
            (view.ActiveBetTextColor, view.DisabledBetTextColor) = (Looks.Token("Ink"), Looks.Token("SoftInk"));
            (view.ActiveBetTextSize, view.DisabledBetTextSize) = (72, 56);
        });
    }

    /// The amounts below belong to it as well: whoever presses one chooses it.
    static SceneObject Slider(SceneObject[] passed)
    {
        // Begins 20 left of the rail, which is where the track itself begins.
        var fill = Picture("progress-fill").Fill(left: -EndOfTrack);
        var knob = Group("Knob", Picture("slider-knob").Pin(Middle), Icon("coin", 84).Pin(Middle, down: 1)).Sized(108, 108).Pin(Left);
        // A pivot in the middle puts the knob's centre on a stop, not its left edge.
        knob.LayoutRect!.Pivot = Middle;
        // Child 0 is the knob's picture. It alone is enlarged, and the coin on it keeps its size.
        knob.Transform[0].LocalScale = new(1.42f, 1.42f, 1);
        // The passed stops lie at the same places as those ahead and come after them, so a shown
        // one covers its counterpart. The knob comes last, above both.
        var rail = Group("Rail", fill).Fill(left: EndOfTrack, right: EndOfTrack)
            .Holding([.. Enumerable.Range(0, Options).Select(i => StopAt(i, "progress-step-ahead")), .. passed, knob]);
        // The width is 4 * 249 + 2 * 20 = 1036. Without the 20 at each end the rail is 996 long,
        // and stops 0 to 4 reach exactly from end to end.
        return Group("Slider", Picture("progress-track").Fill(), rail).Sized((Options - 1) * Stop + 2 * EndOfTrack, 40).At(Center, 519)
            .With<HitArea>(area => area.HitPadding = new(-60, -160, -60, -50))
            .With<Slider>(slider => (slider.WholeNumbers, slider.MaxValue, slider.Fill, slider.Handle) = (true, Options - 1, fill.LayoutRect, knob.LayoutRect));
    }

    /// <summary>
    /// Counted from the rail's left end, at half the height of the 40 high track.
    /// </summary>
    static SceneObject StopAt(int index, string sprite) => Picture(sprite).At(index * Stop, 20);
}

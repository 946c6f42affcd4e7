/*
 * Builds the tutorial popup: a panel with a guide, a text and a tap hint, and two hidden hands,
 * one that taps and one that swipes. Build makes the parts first and wires them into FtuePopupView
 * last, since the view only holds references to them. Places turns into named positions, and the
 * view picks one by the name of the step's target.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Tutorials.HighlightableObject;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Tutorials;

/// The lamplighter's panel, and the places that it takes beside the things it explains.
public sealed class FtuePopupTemplate : Template
{
    const float Width = 1344, Height = 304;

    /// Right on the clue, so that nobody reads both.
    const float OverClue = 1030;

    /// <summary>
    /// One tap takes 0.9 seconds: the hand is 22 units down after 0.45 and back at 0 at the end, so
    /// the loop has no jump.
    /// </summary>
    const float BobSeconds = 0.9f, Bob = 22;

    /// Distance of the panel's near edge from the window's lower or upper edge.
    static readonly (HighlightableObject Target, Vector2 From, float Distance)[] Places =
    [
        (RevealRandomLetterPowerUp, Bottom, OverClue),
        (RevealMultipleRandomLettersPowerUp, Bottom, OverClue),
        (RevealSpecificLetterPowerUp, Bottom, OverClue),
        (InputCircle, Bottom, OverClue),
        (KeyboardInputView, Bottom, OverClue),
        (PuzzleInfo, Bottom, 1470),
        (MasteryChallengeButton, Bottom, 500),
        (ShopButton, Top, 236),
        (HomeButton, Top, 236),
        (BackButton, Top, 236),
        (DailyChallengeGameStars, Top, 560),
        (MarbixJackpot, Top, 830),
        (MasteryChallengePlayerBalance, Top, 840),
        (MasteryChallengeGlobalTab, Top, 980),
        (MasteryChallengeLeaderboard, Top, 590),
    ];

    protected override SceneObject Build()
    {
        // Behind the panel, on whose edge he stands.
        var guide = Part("tutorial-guide").At(1183, -189);
        var paper = Part("tutorial").Fill();
        // 1180 and 156 equal WidestText and TextHeight in FtuePopupView, which makes the panel
        // higher by what a text exceeds 156. Change them together.
        var text = Label("", 60, weight: 700, name: "Description").Sized(1180, 156).Pin(Top, down: 42);
        var description = text.Get<Text>()!;
        description.LineSpacing = 0.93f;
        var hint = Label(FtueTextSet.TapToContinue, 42, "PuzzleCategory", name: "TapHint").Sized(1180, 60).Pin(Bottom, down: -24);
        var panel = Group("Panel", guide, paper, text, hint).Sized(Width, Height).Pin(Middle);
        // The names must be those of the enum, because the view looks a place up by its target's
        // ToString. A target without a row gets "Default".
        panel.Add<Positionable>(it => (it.Target, it.Positions) = (panel.LayoutRect!, [Place("Default", Bottom, OverClue), .. Places.Select(place => Place(place.Target.ToString(), place.From, place.Distance))]));

        // The view moves this outer group while the clip moves the hand inside it, so neither
        // overwrites the other's position.
        var idle = Group("IdlePointer", Hand()).With<IdlePointer>().Hidden();
        var swiping = Group("Pointer", Hand()).With<Pointer>().Hidden();
        return Group("Ftue", panel, idle, swiping)
            .With<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayerIds.Modals, FtuePopupView.OwnOrder))
            .With<HitArea>()
            .With<FtuePopupView>(view =>
            {
                (view.Panel, view.PositionableContent) = (panel.LayoutRect!, panel.Get<Positionable>()!);
                (view.Description, view.TapHintText, view.Guide) = (description, hint.Get<Text>()!, guide);
                // Found by the layer's name: if that changes in the art, the list is empty and the
                // panel has no tip to move.
                view.Tip = [.. paper.Transform.Children.Where(static layer => layer.Object.Name == "toast-bubble-tip").Cast<LayoutRect>()];
                (view.IdlePointer, view.Pointer) = (idle.Get<IdlePointer>()!, swiping.Get<Pointer>()!);
                view.GodRays = new TemplateOf(static () => Part("power-up-rays", called: "GodRays").Pin(Middle).Turning());
            });
    }

    /// <summary>
    /// Turns the distance of the near edge into that of the centre by adding half the height, 152.
    /// From the bottom 1030 gives 1182, from the top 236 gives -388.
    /// </summary>
    static UIPosition Place(string name, Vector2 edge, float distance) =>
        new(name, new Vector2(Width, Height), new Vector2(0, (edge == Bottom ? 1 : -1) * (distance + Height / 2)), edge, edge);

    /// Its fingertip lies in the middle of its parent and taps.
    static SceneObject Hand()
    {
        var hand = Part("pointer");
        var rect = hand.LayoutRect!;
        rect.Pivot = SpriteLibrary.Get("pointer-hand").Pivot;
        rect.AnchoredPosition = Vector2.Zero;
        var tap = new AnimationClip("Tap", BobSeconds, loops: true)
            .Keys(y => rect.AnchoredPosition = new Vector2(0, y), (0, 0), (BobSeconds / 2, -Bob, Ease.InOutQuad), (BobSeconds, 0, Ease.InOutQuad));
        return hand.With<ClipPlayer>(player => player.Add(tap).PlaysAutomatically = true);
    }
}

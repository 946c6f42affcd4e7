/*
 * Builds a bar of three power-up buttons and one ad button and hands their components to a view.
 * Build takes the four places and the size from the derived template, makes the buttons and hangs
 * them under a bar that can fold. PowerUp gives each button a locked and an open face, and Animate
 * adds the animator that switches between them, swaps price for stock and wiggles. PowerUpButton
 * steers that animator by parameter names, so the names used there and here must stay the same.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// Power-up buttons as they lie in the lower block of the level's screen.
public abstract class PowerUpsTemplate<TView>(float buttonSize) : Template where TView : PowerUpsView, new()
{
    /// <summary>
    /// The block reaches from 1540 to 1540 + 1020 = 2560 in the coordinates that the four places
    /// use.
    /// </summary>
    const float Width = 1440, BlockHeight = 1020, BlockTop = 1540;
    const float TagOverhang = 12;
    const float WiggleSeconds = 0.6f, PauseSeconds = 0.9f, WiggleDegrees = 9;

    /// <summary>
    /// The places are given in the coordinates of BlockTop, not relative to the bar; Build converts
    /// them.
    /// </summary>
    protected abstract Vector2 One { get; }
    protected abstract Vector2 Several { get; }
    protected abstract Vector2 Chosen { get; }
    protected abstract Vector2 Ad { get; }

    protected override SceneObject Build()
    {
        // The bar folds towards its own middle, wherever that lies in the block.
        var (top, bottom) = (Math.Min(One.Y, Ad.Y) - buttonSize, Math.Max(One.Y, Ad.Y) + buttonSize);
        var (one, several, chosen, ad) = (PowerUp("reveal-one"), PowerUp("reveal-several"), PowerUp("reveal-chosen"), AdButton());
        // For the circle style top is 1770 - 184 = 1586 and bottom 2330 + 184 = 2514, so the bar
        // is 928 high with its middle at 2050 - 1540 = 510 in the block. Only One and Ad set these
        // bounds, so the other two places must lie between them in height.
        var bar = Group("Bar").Sized(Width, bottom - top).At(Width / 2, (top + bottom) / 2 - BlockTop).With<AlphaGroup>();
        foreach (var (button, place) in (ReadOnlySpan<(SceneObject, Vector2)>)[(one, One), (several, Several), (chosen, Chosen), (ad, Ad)])
            button.At(place.X, place.Y - top).Under(bar);
        return Group("PowerUps", bar).Sized(Width, BlockHeight).With<TView>(view =>
        {
            (view.Bar, view.Group) = (bar.Transform, bar.Get<AlphaGroup>()!);
            view.RandomLetterPowerUpButton = one.Get<PowerUpButton>()!;
            view.MultipleRandomLettersPowerUpButton = several.Get<PowerUpButton>()!;
            view.RevealSpecificLettersPowerUpButton = chosen.Get<PowerUpButton>()!;
            view.GetRewardedAdButton = ad.Get<AdRewardButton>()!;
        });
    }

    SceneObject PowerUp(string icon)
    {
        // PowerUpButton.SetCost takes the margins back from this label: 77 + 25 = 102, so a price
        // 60 wide makes the tag 162 wide.
        var cost = Label("", 38, name: "Cost").Fill(left: 77, right: 25);
        var price = OnLowerEdge(Part("price-tag", called: "Price").Holding(Icon("coin", 54).Pin(Left, right: 11), cost));
        var count = Part("badge", text: "0", called: "Badge").Pin(TopRight, right: -16 + 37, down: 14 - 37);
        // Hidden at first, like the locked face; the animator's Presence layer decides which of
        // them appears.
        var face = Face(icon).Holding(price, count).Hidden();
        var level = Label("", 32, "Cream", name: "Level").Fill();
        var locked = Locked(level);
        var button = Group(icon, locked, face).Sized(buttonSize, buttonSize);
        var area = button.Add<HitArea>();
        // The badge's text is the button's text, so what SetQuantity writes to the button appears
        // in the badge. The search includes inactive objects because the badge may be switched
        // off.
        var press = button.Add<TarvoButton>(it => (it.ButtonGraphic, it.Text, it.UiEventName) = (area, count.GetInChildren<Text>(includeInactive: true), icon));
        button.GivingWay(face);
        var animator = button.Add<Animator>(it => Animate(it, face, locked, price, count));
        return button.With<PowerUpButton>(it =>
            (it.Button, it.Animator, it.CostText, it.UnlockLevelText) = (press, animator, cost.Get<Text>()!, level.Get<Text>()!));
    }

    /// <summary>
    /// Has no animator, unlike a power-up: AdRewardButton gets the three blocks and the text of the
    /// lock. Only the active block is made a button.
    /// </summary>
    SceneObject AdButton()
    {
        var active = Face("video").Holding(OnLowerEdge(Part("price-tag", 226, text: TextSet.GetCash))).AsButton("GetCash").Hidden();
        var disabled = Face("video").With<AlphaGroup>(group => group.Alpha = 0.45f);
        var level = Label("", 32, "Cream", name: "Level").Fill();
        var locked = Locked(level);
        return Group("GetCash", active, disabled, locked).Sized(buttonSize, buttonSize).With<AdRewardButton>(it =>
        {
            (it.Button, it.LockedText) = (active.Get<TarvoButton>()!, level.Get<Text>()!);
            (it.ActiveBlock, it.DisabledBlock, it.LockedBlock) = (active, disabled, locked);
        });
    }

    SceneObject Face(string icon) =>
        Part("power-up", buttonSize, buttonSize, called: "Face").Holding(Icon(icon, 128).Pin(Middle, down: -8));

    SceneObject Locked(SceneObject level) =>
        Part("power-up-locked", buttonSize, buttonSize, called: "Locked").Holding(OnLowerEdge(Part("level-tag").Holding(level))).Hidden();

    /// A tag covers the lower edge of its button.
    static SceneObject OnLowerEdge(SceneObject tag)
    {
        var rect = tag.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Bottom, Bottom, Middle);
        // With the anchors on the lower edge and the pivot in the middle, an offset of 0 would
        // centre the tag on that edge; this shifts it by another 12.
        rect.AnchoredPosition = new Vector2(0, -TagOverhang);
        return tag;
    }

    /// <summary>
    /// Three layers run side by side, so a change of stock or state doesn't interrupt a wiggle.
    /// </summary>
    static void Animate(Animator animator, SceneObject face, SceneObject locked, SceneObject price, SceneObject count)
    {
        var presence = animator.AddLayer("Presence");
        foreach (var state in Enum.GetValues<PowerUpState>())
        {
            // Hidden matches neither comparison and switches both faces off; Revealed shows only
            // the lock, Unlocked only the open face.
            var shown = presence.AddState(state.ToString()).OnEnter(() =>
            {
                locked.SetActive(state == PowerUpState.Revealed);
                face.SetActive(state == PowerUpState.Unlocked);
            });
            presence.FromAnywhere(shown).IfEqual("PowerUpState", (int)state);
        }

        // A quantity of 3 leads to Stocked and shows the badge; 0 leads back to Priced and shows
        // the price tag.
        var stock = animator.AddLayer("Stock");
        var priced = stock.AddState("Priced").OnEnter(() => ShowStock(false));
        var stocked = stock.AddState("Stocked").OnEnter(() => ShowStock(true));
        priced.To(stocked).If("InventoryQuantity");
        stocked.To(priced).IfNot("InventoryQuantity");

        var prompt = animator.AddLayer("Prompt");
        var rest = prompt.AddState("Rest");
        // The curve is back at 0 after 0.6 seconds and the clip lasts 1.5, so a loop rests 0.9
        // seconds between wiggles. The largest swing is 9 degrees, and a value of -0.6 gives -5.4.
        // Only the face turns; the area that takes the press stands still.
        var wiggle = prompt.AddState("Wiggle", new AnimationClip("Wiggle", WiggleSeconds + PauseSeconds).Follow(
            way => face.Transform.LocalEulerAngles = new Vector3(0, 0, WiggleDegrees * way),
            AnimationCurve.EaseInOut((0, 0), (0.1f, 1), (0.2f, -1), (0.3f, 0.8f), (0.4f, -0.6f), (0.5f, 0.3f), (WiggleSeconds, 0))));
        rest.To(wiggle).On("Prompt");
        // Clearing LoopCluePrompt doesn't cut a wiggle short: the clip runs to its end, where the
        // face is upright again.
        wiggle.To(wiggle).If("LoopCluePrompt").AtEnd();
        wiggle.To(rest).AtEnd();

        void ShowStock(bool isStocked)
        {
            price.SetActive(!isStocked);
            count.SetActive(isStocked);
        }
    }
}

/// Two on each side of the lantern.
public sealed class CirclePowerUpsTemplate() : PowerUpsTemplate<CirclePowerUpsView>(buttonSize: 184)
{
    /// <summary>
    /// The columns mirror each other: 156 from the left, and 1440 - 1284 = 156 from the right.
    /// </summary>
    protected override Vector2 One => new(156, 1770);
    protected override Vector2 Several => new(156, 2330);
    protected override Vector2 Chosen => new(1284, 1770);
    protected override Vector2 Ad => new(1284, 2330);
}

/// A row above the keys.
public sealed class KeyboardPowerUpsTemplate() : PowerUpsTemplate<KeyboardPowerUpsView>(buttonSize: 156)
{
    /// <summary>
    /// Steps of 344 leave 204 free on both sides. As all four share one height, the bar is just
    /// twice the button size, 312.
    /// </summary>
    protected override Vector2 One => new(204, 1712);
    protected override Vector2 Several => new(548, 1712);
    protected override Vector2 Chosen => new(892, 1712);
    protected override Vector2 Ad => new(1236, 1712);
}

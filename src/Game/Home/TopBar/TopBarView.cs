/*
 * Turns the bar's buttons into events, shows coins and mastery points, and decides which buttons
 * are visible and which respond. Initialize must run before clicks or an animated coin count can
 * work, since it attaches the actions and keeps the inventory. The numbers go through two
 * TopBarCounter objects, so a newer value wins over a count still running. Being visible and being
 * enabled are separate: ShowNavigation switches objects on and off, SetButtons only changes how
 * buttons respond and look.
 */
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Home;

public sealed class TopBarView : BaseView, ITopBarView
{
    /// Room on both sides of the title on its sign, and the widest sign that hangs between the screen's margins.
    const float SignMargin = 60, WidestSign = 1344;

    const int OverPopups = 2;

    IPlayerInventory? _inventory;
    /// <summary>
    /// What HighlightObjects returned when the light went on, kept because Cleanup needs it when
    /// the light goes off.
    /// </summary>
    HighlightInfo _lit = null!;

    public event Action? BackClick;
    public event Action? HomeClick;
    public event Action? ButtonShopClick;
    public event Action? CashShopClick;
    public event Action? SettingsClick;
    public event Action? LeaderboardClick;

    public TarvoButton HomeButton { get; set; } = null!;
    public TarvoButton BackButton { get; set; } = null!;
    public TarvoButton SettingsButton { get; set; } = null!;
    public TarvoButton ShopButton { get; set; } = null!;
    public TarvoButton ShopIconButton { get; set; } = null!;
    public TarvoButton LeaderboardButton { get; set; } = null!;
    public SceneObject ShopIconParent { get; set; } = null!;
    public Text CoinText { get; set; } = null!;
    public Text MasteryText { get; set; } = null!;
    public Transform CoinIcon { get; set; } = null!;
    public Transform MasteryIcon { get; set; } = null!;

    /// Above it coins are written short.
    public int MaxCommasCurrency { get; set; } = 999_999;

    public Animator TopBarAnimator { get; set; } = null!;
    public Animator ContextualViewsAnimator { get; set; } = null!;

    /// The sign with the title on it.
    public SceneObject ScreenTitle { get; set; } = null!;

    public Text ScreenTitleText { get; set; } = null!;
    public Transform GridBorder { get; set; } = null!;
    public Transform AdditionalGridBorder { get; set; } = null!;

    /// <summary>
    /// Follows the last ToggleActivity or ToggleInput; LeaderboardInput doesn't change it.
    /// </summary>
    public bool InputEnabled { get; private set; } = true;

    /// <summary>
    /// Made on first use, because the template sets CoinText and CoinIcon only after the view has
    /// been created.
    /// </summary>
    internal TopBarCounter Coins => field ??= new TopBarCounter(CoinText, CoinIcon, coins => TextFormatter.CashOrCommas(coins, MaxCommasCurrency));

    /// Coins are won in popups too, which dim the bar.
    Hold CoinLight => field ??= new Hold(isLit => _lit = isLit
        ? ObjectHighlighter.HighlightObjects([CoinIcon, CoinText.Transform], OverPopups, SortingLayerIds.Modals)
        : ObjectHighlighter.Cleanup(_lit, []));

    TopBarCounter Points => field ??= new TopBarCounter(MasteryText, MasteryIcon, static points => TextFormatter.Cash(points));

    public void Initialize(IPlayerInventory inventory)
    {
        _inventory = inventory;
        // Settings and back start hidden, since they share their place with the home button.
        SettingsButton.Object.SetActive(false);
        BackButton.Object.SetActive(false);
        HomeButton.SetAction(() => HomeClick?.Invoke());
        BackButton.SetAction(() => BackClick?.Invoke());
        // The names cross here: ShopButton is the plus beside the coins and raises CashShopClick,
        // while ShopIconButton covers the counter and raises ButtonShopClick.
        ShopButton.SetAction(() => CashShopClick?.Invoke());
        ShopIconButton.SetAction(() => ButtonShopClick?.Invoke());
        SettingsButton.SetAction(() => SettingsClick?.Invoke());
        LeaderboardButton.SetAction(() => LeaderboardClick?.Invoke());
        // Registered with this view as the owner, so that OnDestroy can remove the entries in one
        // call.
        HighlightableObjectCache.Add(this, HighlightableObject.ShopButton, ShopButton);
        HighlightableObjectCache.Add(this, HighlightableObject.HomeButton, HomeButton);
        HighlightableObjectCache.Add(this, HighlightableObject.BackButton, BackButton);
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    public void SetCoins(long value) => Coins.Set(value);

    public void SetMetaRating(int value) => Points.Set(value);

    public Task UpdateCoinsAnimatedAsync(CancellationToken cancel, float duration = 0)
    {
        // The light is taken before the count starts and given back in its completion callback,
        // just before the task is reported done.
        var light = CoinLight.Take();
        // Counts to the balance held at this moment, so coins must be in the inventory before the
        // call. A duration of 0 falls back to the counter's own half second.
        return Coins.CountUpAsync(_inventory!.Coins, duration, cancel, light.Dispose);
    }

    public Task SetMetaRatingAnimatedAsync(int value, CancellationToken cancel, float duration = 0) => Points.CountUpAsync(value, duration, cancel);

    /// A title leaves together with its screen.
    public void ToggleTopBarContentVisible(bool on)
    {
        // Switching the content on doesn't bring a title back; the screen has to call
        // ShowScreenTitle itself.
        TopBarAnimator.SetBool("ShowContent", on);
        if (!on) HideScreenTitle();
    }

    public void ToggleShopIconButton(bool on) => ShopIconParent.SetActive(on);

    public void ShowScreenTitle(string label)
    {
        // Set first, because the width below is measured from it. A title 500 wide gets a sign of
        // 500 + 2 * 60 = 620; from 1224 upwards the sign stays at 1344.
        ScreenTitleText.Content = label;
        // Centred titles need the same room on both sides; a long one gets smaller letters instead of a wider sign.
        ScreenTitle.LayoutRect!.SetWidth(Math.Min(WidestSign, ScreenTitleText.PreferredWidth + 2 * SignMargin));
        ContextualViewsAnimator.SetBool("Visible", true);
    }

    public void HideScreenTitle() => ContextualViewsAnimator.SetBool("Visible", false);

    public void ShowHomeButton() => ShowNavigation(HomeButton);

    public void ShowSettingsButton() => ShowNavigation(SettingsButton);

    public void ShowBackButton() => ShowNavigation(BackButton);

    public void HideAllButtons() => ShowNavigation(null);

    public void ToggleActivity(bool on) => SetButtons(on, looksOn: on);

    public void ToggleInput(bool on)
    {
        SetButtons(on, looksOn: true);
        // SetButtons leaves the back button out, so ToggleActivity doesn't touch it and this
        // method switches it separately.
        BackButton.SetEnable(on, visual: true);
    }

    /// <summary>
    /// Call it after ToggleActivity or ToggleInput, which set the leaderboard button along with the
    /// others and would undo it.
    /// </summary>
    public void LeaderboardInput(bool on) => LeaderboardButton.SetEnable(on, visual: true);

    public float TopBarGameGridBorder(bool additional) => (additional ? AdditionalGridBorder : GridBorder).Position.Y;

    void SetButtons(bool on, bool looksOn)
    {
        foreach (var button in new[] { HomeButton, SettingsButton, ShopButton, ShopIconButton, LeaderboardButton }) button.SetEnable(on, looksOn);
        InputEnabled = on;
    }

    void ShowNavigation(TarvoButton? shown)
    {
        // At most one key stays active. Null matches none of them, which is how HideAllButtons
        // clears the place.
        foreach (var button in new[] { HomeButton, BackButton, SettingsButton }) button.Object.SetActive(button == shown);
        // Where no way leads out, none leads to the shop or the leaderboard either.
        foreach (var button in new[] { ShopButton, LeaderboardButton }) button.Object.SetActive(shown is not null);
    }
}

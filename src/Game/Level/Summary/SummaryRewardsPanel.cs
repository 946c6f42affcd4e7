/*
 * Turns reward data into a row of small windows: the stars still missing come first, then the
 * rewards in their given order. Setup rebuilds the row from nothing, and the list remembers the
 * windows it made so that Clear destroys just those. SummaryRewardTemplate builds a single window.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// A row of windows, a reward in each.
public sealed class SummaryRewardsPanel : Component
{
    readonly List<SceneObject> _items = [];

    public SceneObject ItemsContainer { get; set; } = null!;

    /// Coins that have their own place on the screen are left out.
    public void Setup(SummaryRewardsPanelData data, bool includeCurrency)
    {
        Clear();
        if (data.StarsRequired > 0) Add("star", $"{data.StarsRequired}");
        foreach (var reward in data.Rewards)
        {
            // A single power-up gets no number, three get "3". Coins show their sum even when it
            // is 1, and rewards of other types get no window.
            if (reward.RewardTypeDto == RewardTypeDTO.PowerUp) Add(IconOf(reward.PowerUpTypeDto), reward.Quantity > 1 ? $"{reward.Quantity}" : null);
            else if (reward.RewardTypeDto == RewardTypeDTO.Currency && includeCurrency) Add("coin", $"${reward.Quantity}");
        }
    }

    public void Clear()
    {
        foreach (var item in _items) DestroyImmediate(item);
        _items.Clear();
    }

    void Add(string icon, string? quantity) => _items.Add(new SummaryRewardTemplate(icon, quantity).Make().Under(ItemsContainer));

    static string IconOf(PowerUpTypeDTO type) => type switch
    {
        PowerUpTypeDTO.RevealRandomLetter => "reveal-one",
        PowerUpTypeDTO.RevealRandomLetters => "reveal-several",
        _ => "reveal-chosen",
    };
}

/// A window with an icon. How many there are stands on the sill.
public sealed class SummaryRewardTemplate(string icon, string? quantity) : Template
{
    const float PlateMargin = 48;

    protected override SceneObject Build()
    {
        var window = Part("window-dark").Holding(Icon(icon, 140).At(162, 100));
        if (quantity is null) return window;
        var plate = Part("number-plate", text: quantity);
        var place = plate.LayoutRect!;
        // The plate only ever grows: it keeps its own width until the text with its margin needs
        // more, so a text 100 wide asks for 148.
        place.SetWidth(Math.Max(place.Size.X, plate.GetInChildren<Text>(includeInactive: true)!.PreferredWidth + PlateMargin));
        return window.Holding(plate.At(162, 233));
    }
}

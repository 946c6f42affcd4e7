using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Switches one setting on and off with a click, and shows which it is.
public sealed class SettingsToggleButton : Component
{
    bool _toggled;

    public TarvoButton TarvoButton { get; set; } = null!;

    public SceneObject ToggledState { get; set; } = null!;

    public SceneObject UnToggledState { get; set; } = null!;

    /// Changes with the state, if there is one.
    public Image? Icon { get; set; }

    public Sprite? ActiveIconSprite { get; set; }

    public Sprite? InactiveIconSprite { get; set; }

    public void Initialize(Action<bool>? onToggled, bool toggled)
    {
        SetToggled(toggled);
        SetAction(onToggled);
    }

    public void SetToggled(bool toggled)
    {
        _toggled = toggled;
        if (Icon != null) Icon.Sprite = toggled ? ActiveIconSprite : InactiveIconSprite;
        UnToggledState.SetActive(!toggled);
        ToggledState.SetActive(toggled);
    }

    /// The new state is seen before the action hears of it.
    public void SetAction(Action<bool>? onToggled) => TarvoButton.SetAction(() =>
    {
        SetToggled(!_toggled);
        onToggled?.Invoke(_toggled);
    });
}

/// Links an account with a click, or cuts it off, and names the reward for linking it.
public sealed class SettingsAccountToggle : Component
{
    const float UnlinkedAlpha = 0.4f;

    bool _toggled;

    public TarvoButton TarvoButton { get; set; } = null!;

    public SceneObject ToggledState { get; set; } = null!;

    public SceneObject UnToggledState { get; set; } = null!;

    /// Paler while the account isn't linked.
    public AlphaGroup? ContentGroup { get; set; }

    /// What linking brings.
    public SceneObject Reward { get; set; } = null!;

    public Text RewardText { get; set; } = null!;

    public void SetRewardText(string? text)
    {
        Reward.SetActive(!string.IsNullOrEmpty(text));
        RewardText.Content = text ?? "";
    }

    public void SetToggled(bool toggled)
    {
        _toggled = toggled;
        UnToggledState.SetActive(!toggled);
        ToggledState.SetActive(toggled);
        if (ContentGroup != null) ContentGroup.Alpha = toggled ? 1 : UnlinkedAlpha;
    }

    public void SetAction(Action<bool>? onToggled) => TarvoButton.SetAction(() =>
    {
        SetToggled(!_toggled);
        onToggled?.Invoke(_toggled);
    });
}

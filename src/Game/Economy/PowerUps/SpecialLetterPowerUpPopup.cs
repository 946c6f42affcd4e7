using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

public interface ISpecialLetterPowerUpPopupController : IPopupController
{
    /// The player has tapped somewhere; what lies there is for the listener to find out.
    event Action<bool>? OnPlayerClickEvent;
}

public interface ISpecialLetterPowerUpPopupView : IView
{
    event Action<bool>? OnPlayerClickEvent;
}

/// Asks the player for the window to light and ends with his next tap.
public sealed class SpecialLetterPowerUpPopupController : BasePopupController<ISpecialLetterPowerUpPopupView>, ISpecialLetterPowerUpPopupController
{
    public override string PopupName => "Special Letter PowerUp Popup";

    public event Action<bool>? OnPlayerClickEvent;

    public SpecialLetterPowerUpPopupController(ISpecialLetterPowerUpPopupView view) : base(view) =>
        Listen(() => ScreenView.OnPlayerClickEvent += OnPlayerClick, () => ScreenView.OnPlayerClickEvent -= OnPlayerClick);

    void OnPlayerClick(bool value)
    {
        OnPlayerClickEvent?.Invoke(value);
        Close();
    }
}

/// Covers the whole screen, also what is lifted above the popups.
public sealed class SpecialLetterPowerUpPopupView : PopupView, ISpecialLetterPowerUpPopupView, IPointerClick
{
    bool _isTapped;

    public event Action<bool>? OnPlayerClickEvent;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (_isTapped) return;
        _isTapped = true;
        SoundManager.PlaySound(CoreSounds.GenericButton);
        OnPlayerClickEvent?.Invoke(false);
    }
}

/// A notice below the crossword; a tap anywhere picks or leaves.
public sealed class SpecialLetterPowerUpPopupTemplate : Template
{
    /// Above the windows that are lifted over the popups for the pick.
    const int TapOrder = 3;

    protected override SceneObject Build()
    {
        var notice = Part("notice", 1100, text: TextSet.PickTile).Pin(Bottom, down: -700);
        var area = Group("TapArea").Fill()
            .With<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayerIds.Modals, TapOrder))
            .With<HitArea>();
        return Group("SpecialLetter", notice, area).With<SpecialLetterPowerUpPopupView>();
    }
}

using KestovarWords.Engine;
using KestovarWords.Framework;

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

    public SpecialLetterPowerUpPopupController(ISpecialLetterPowerUpPopupView view) : base(view) => ScreenView.OnPlayerClickEvent += OnPlayerClick;

    protected override void OnDispose() => ScreenView.OnPlayerClickEvent -= OnPlayerClick;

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

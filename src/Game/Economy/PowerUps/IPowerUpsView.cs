using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

/// The row of power-up buttons, with the one that pays for watching an ad.
public interface IPowerUpsView : IView
{
    event Action<PowerUpTypeDTO>? PowerUpClickEvent;
    event Action? RewardedAdClickEvent;

    void UpdatePowerUpQuantity(IPowerUp powerUp);
    void SetState(IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> powerUps);
    Vector3 GetPosition(PowerUpTypeDTO powerUp);
    bool Interactable { get; }

    /// Off, the buttons look as if they were off too. Whether they react is another switch.
    void UpdateInteractableView(bool interactable);

    void EnableInput(bool enabled);
    void EnableAdButtonInput(bool locked, bool enabled);
    void SetAdButtonLockedText(string text);
    void AnimatePowerupPrompt(PowerUpTypeDTO powerUp, bool loop);
    void StopLoopingPowerupPrompt();
    bool IsPowerUpPromptLooping { get; }

    /// Tells the tutorials where the buttons are.
    void BindHighlightableObject();

    void UnbindHighlightableObject();
    Task Show();
    Task Hide();
    Transform? GetPowerUpButtonTransform(PowerUpTypeDTO powerUp);
    AdRewardButton GetRewardedAdButton { get; }
}

/// The buttons around the lantern.
public interface ICirclePowerUpsView : IPowerUpsView;

/// The buttons above the keyboard.
public interface IKeyboardPowerUpsView : IPowerUpsView;

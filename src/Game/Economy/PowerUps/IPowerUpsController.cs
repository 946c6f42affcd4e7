using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

/// Carries a power-up out on the crossword. False when it came to nothing and must not be paid for.
public delegate Task<bool> ActivatePowerUp(IPowerUp powerUp);

/// The bar of power-up buttons, as the level drives it.
public interface IPowerUpsController : IController
{
    /// While a letter was to be picked, the player tapped something else.
    event Action? SpecificLetterPowerUpMissClickEvent;

    ActivatePowerUp? ActivatePowerUpFunc { set; }
    bool Interactable { get; }

    /// Starts watching for an idle player, whom a button then invites.
    void Run();

    void SetState(IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> powerUps);
    void EnableInput(bool enabled);

    /// A button offers itself, once or until the next touch.
    void AnimatePowerUpPrompt(PowerUpTypeDTO type, bool loop);

    /// Where the letters of a power-up take off.
    Transform? GetPowerUpButtonTransform(PowerUpTypeDTO type);

    void UpdateInteractableView(bool interactable);
    Task Show();
    Task Hide();
}

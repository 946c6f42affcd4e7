#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum PowerUpTypeDTO : short
{
    RevealRandomLetter = 0,
    RevealRandomLetters = 1,
    RevealSpecificLetter = 2,
}

/// From which level a power-up helps, and its price.
public sealed class BalancePowerUpDTO : IdentityModelGuid
{
    public PowerUpTypeDTO Type { get; set; }
    public int UnlockLevel { get; set; }
    public int RevealLevel { get; set; }
    public int ImpulseCoinCost { get; set; }
    public string ExtraParameter { get; set; }
}

/// The power-ups, one entry for each kind.
public sealed class PowerUpDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PowerUp;

    public List<BalancePowerUpDTO> PowerUps { get; set; }
}

/// When a power-up offers itself.
public sealed class CluePowerupPromptDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.CluePowerupPrompt;

    public int IncorrectTriesBeforeInitialTrigger { get; set; }
    public int IncorrectTriesAfterInitialTrigger { get; set; }

    /// Seconds without input after which the clue power-up is drawn to the player's attention.
    public int WiggleIdleSeconds { get; set; }
}

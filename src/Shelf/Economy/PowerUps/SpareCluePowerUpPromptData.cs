namespace KestovarWords.Economy;

/// Says in a word whether a power-up should offer itself.
public static class SpareCluePowerUpPromptData
{
    extension(CluePowerUpPromptData data)
    {
        public bool ShouldPromptPowerUp => data.PowerUpToPrompt is not null;
    }
}

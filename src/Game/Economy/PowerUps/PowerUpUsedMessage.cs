/*
 * Carries one power-up to the listeners of the message bus.
 */
using KestovarWords.Framework;

namespace KestovarWords.Economy;

public sealed class PowerUpUsedMessage(IPowerUp powerUp) : Message
{
    public IPowerUp PowerUp { get; } = powerUp;
}

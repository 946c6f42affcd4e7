using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// What a player owns on the first evening. Each kind of help can be tried for nothing when it is explained.
static class NewPlayer
{
    public static readonly PlayerInventoryDTO Inventory = new()
    {
        Coins = 300,
        PowerUps = new()
        {
            [PowerUpTypeDTO.RevealRandomLetter] = 3,
            [PowerUpTypeDTO.RevealRandomLetters] = 2,
            [PowerUpTypeDTO.RevealSpecificLetter] = 2,
        },
    };

    public static readonly PlayerSeasonProgressDTO SeasonProgress = new() { SeasonNumber = 1 };

    public static readonly PlayerFinalKestovarWagerDTO Wager = new() { CurrentWager = -1 };
}

using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

public interface IVillagePost
{
    /// Called on each visit to a season's village.
    void Deliver();
}

/// Every village greets the player with a postcard and a small gift.
public sealed class VillagePost(IInboxRepository inbox, ISeasonsController seasonsController) : IVillagePost
{
    /// One for each season, with its title, text and gift.
    static readonly Lazy<List<IRow>> Cards = new(() => TSVDataReader.ReadRows(Resources.LoadText("Postcards") ?? "", skipHeader: true));

    public void Deliver()
    {
        if (seasonsController.GetSeasonProgress() is null) return;
        var season = $"{seasonsController.SeasonNumber}";
        if (Cards.Value.Find(row => row.Get(0) == season) is { } card)
            inbox.AddPostcard(seasonsController.SeasonNumber, card.Get(1), card.Get(2), ReadGift(card.Get(3)));
    }

    /// Such as "Coins 100".
    static BalanceRewardDTO ReadGift(string text)
    {
        var words = text.Split(' ');
        var item = Enum.Parse<RewardItemDTO>(words[0]);
        return new BalanceRewardDTO
        {
            Type = item == RewardItemDTO.Coins ? RewardTypeDTO.Currency : RewardTypeDTO.PowerUp,
            Item = item,
            Quantity = int.Parse(words[1]),
        };
    }
}

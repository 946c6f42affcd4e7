using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

/// Every village greets the player who comes home with a postcard and a small gift.
public sealed class VillagePost : BaseController
{
    /// One for each season, with its title, text and gift.
    static readonly Lazy<List<IRow>> Cards = new(() => TSVDataReader.ReadRows(Resources.LoadText("Postcards") ?? "", skipHeader: true));

    readonly IInboxRepository _inbox;
    readonly ISeasonsController _seasons;
    bool _isPlayerHome;

    public VillagePost(IMessageBus messageBus, IInboxRepository inbox, ISeasonsController seasons)
    {
        (_inbox, _seasons) = (inbox, seasons);
        Listen<LobbyShownMessage>(messageBus, _ => Greet());
        Listen<LobbyHiddenMessage>(messageBus, _ => _isPlayerHome = false);
        // The village itself may arrive while the player waits for it.
        Listen(() => seasons.Changed += Deliver, () => seasons.Changed -= Deliver);
    }

    void Greet()
    {
        _isPlayerHome = true;
        Deliver();
    }

    void Deliver()
    {
        if (!_isPlayerHome || _seasons.GetSeasonProgress() is null) return;
        var season = $"{_seasons.SeasonNumber}";
        if (Cards.Value.Find(row => row.Get(0) == season) is { } card)
            _inbox.AddPostcard(_seasons.SeasonNumber, card.Get(1), card.Get(2), ReadGift(card.Get(3)));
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

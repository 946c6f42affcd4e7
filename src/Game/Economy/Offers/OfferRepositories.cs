using KestovarWords.Data;

namespace KestovarWords.Economy;

public interface ILTOBalanceRepository : IRepository<LimitedTimeOfferDTO>
{
    IReadOnlyList<BalanceLimitedTimeOfferDTO>? AllOffersDTO { get; }

    /// The player's level from which there are offers at all.
    int OffersUnlockLevel { get; }
}

/// All offers that there can be.
public sealed class LTOBalanceRepository(RecordSharing sharing)
    : SharedRepository<LimitedTimeOfferDTO>(sharing, DataType.Static, "LimitedTimeOffer"), ILTOBalanceRepository
{
    public IReadOnlyList<BalanceLimitedTimeOfferDTO>? AllOffersDTO => Data.Offers;

    public int OffersUnlockLevel => AllOffersDTO is { Count: > 0 } offers ? offers.Min(static offer => offer.UnlockLevel) : int.MaxValue;
}

/// An offer that the player can take now.
public sealed class ActiveOfferData(PlayerLimitedTimeOfferDTO record, BalanceLimitedTimeOfferDTO offer)
{
    /// The server's number for this one time that the offer is made.
    public int RecordId { get; } = record.Id;

    /// Not in the future, whatever clock the offer was made by.
    public DateTime StartTime { get; } = record.StatusModifyTime < SystemTime.Now ? record.StatusModifyTime : SystemTime.Now;

    public DateTime EndTime => StartTime.AddSeconds(OfferData.Duration);

    public BalanceLimitedTimeOfferDTO OfferData { get; } = offer;

    /// Written by whoever shows the offer.
    public string? LocalizedPriceString { get; set; }

    public bool HasEnded => EndTime < SystemTime.Now;
}

public interface ILTOPlayerRepository : IRepository<PlayerLimitedTimeOfferSyncDTO>
{
    /// Raised when an offer has come or gone.
    event Action? ActiveOffersChanged;

    /// As the server keeps them, also those that were taken or have ended. None before it has sent any.
    IReadOnlyList<PlayerLimitedTimeOfferDTO>? ActiveOffersDTO { get; }

    /// The one that ends first comes first.
    IReadOnlyList<ActiveOfferData> ActiveOffers { get; }

    bool HasActiveOffer { get; }
    int ActiveOffersCount { get; }

    /// The zero date when there is none.
    DateTime NearestOfferEndTime { get; }

    /// The player has bought it: it stays away for good.
    void ConsumeOffer(Guid iapId);

    /// Drops offers that have ended.
    void RefreshActiveOffers();
}

/// The offers that the server makes this player. The record is the server's own: the game only reads it.
public sealed class LTOPlayerRepository : SharedRepository<PlayerLimitedTimeOfferSyncDTO>, ILTOPlayerRepository
{
    readonly ILTOBalanceRepository _balance;
    readonly IDeliveriesRepository _deliveries;
    readonly List<ActiveOfferData> _activeOffers = [];

    public event Action? ActiveOffersChanged;

    public IReadOnlyList<PlayerLimitedTimeOfferDTO>? ActiveOffersDTO => Data.Offers;

    public IReadOnlyList<ActiveOfferData> ActiveOffers => _activeOffers;

    public bool HasActiveOffer => _activeOffers.Count > 0;

    public int ActiveOffersCount => _activeOffers.Count;

    public DateTime NearestOfferEndTime => HasActiveOffer ? _activeOffers[0].EndTime : default;

    public LTOPlayerRepository(RecordSharing sharing, ILTOBalanceRepository balance, IDeliveriesRepository deliveries)
        : base(sharing, DataType.Dynamic, "LimitedTimeOffer")
    {
        (_balance, _deliveries) = (balance, deliveries);
        _balance.Changed += Rebuild;
        Rebuild();
    }

    public override void Dispose()
    {
        _balance.Changed -= Rebuild;
        base.Dispose();
    }

    public void ConsumeOffer(Guid iapId)
    {
        if (_activeOffers.Find(offer => offer.OfferData.Iap.Id == iapId) is not { } bought) return;
        using (var bridge = _deliveries.GetUpdateBridge()) bridge.Data.Offers.Add(bought.RecordId);
        _activeOffers.Remove(bought);
        ActiveOffersChanged?.Invoke();
    }

    public void RefreshActiveOffers()
    {
        if (_activeOffers.RemoveAll(static offer => offer.HasEnded) > 0) ActiveOffersChanged?.Invoke();
    }

    protected override void HandleNewData(ref PlayerLimitedTimeOfferSyncDTO data) => Rebuild(data);

    protected override void OnReset() => Rebuild();

    void Rebuild() => Rebuild(Data);

    void Rebuild(PlayerLimitedTimeOfferSyncDTO data)
    {
        _activeOffers.Clear();
        foreach (var record in data.Offers ?? [])
        {
            if (record.Status != LimitedTimeOfferStatusTypeDTO.Activated || _deliveries.ContainsOffer(record.Id)) continue;
            if (_balance.AllOffersDTO?.FirstOrDefault(offer => offer.Id == record.LimitedTimeOfferId) is not { } offer) continue;
            _activeOffers.Add(new ActiveOfferData(record, offer));
        }
        _activeOffers.Sort(static (one, other) => one.EndTime.CompareTo(other.EndTime));
        ActiveOffersChanged?.Invoke();
    }
}

/*
 * Puts the offers into the lobby, with their number as the badge and the nearest end as the
 * countdown. When time is up, the repository drops what has ended and its change event refreshes
 * the button.
 */
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// The way to the offers. Says how long the first of them lasts.
public sealed class OffersButton : LobbyButton
{
    readonly ILTOPlayerRepository _offers;
    readonly ILTOBalanceRepository _balance;
    readonly ISeasonsController _seasons;

    public override int Place => 40;
    public override string Icon => "offer";
    public override string Label => "Offers";
    /// <summary>
    /// Without any offers in the balance the unlock level is int.MaxValue, which no level exceeds,
    /// so only an active offer can show the button.
    /// </summary>
    public override bool IsShown => _offers.HasActiveOffer || _seasons.TotalPlayerLevel > _balance.OffersUnlockLevel;
    public override int Badge => _offers.ActiveOffersCount;
    public override DateTime? EndTime => _offers.HasActiveOffer ? _offers.NearestOfferEndTime : null;

    public OffersButton(ILTOPlayerRepository offers, ILTOBalanceRepository balance, ISeasonsController seasons)
    {
        (_offers, _balance, _seasons) = (offers, balance, seasons);
        Listen(() => offers.ActiveOffersChanged += Refresh, () => offers.ActiveOffersChanged -= Refresh);
    }

    public override GameState? Press() => GameState.LimitedTimeOffer;

    public override void OnTimeUp() => _offers.RefreshActiveOffers();
}

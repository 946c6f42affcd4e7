using System.Text.Json;

namespace KestovarWords.Server;

/// Decides when which offer of the shop is open to a player: from a level on, for a while, and after a rest again.
sealed class Offers(ServerFile file, Players players, Balance balance, TimeProvider clock) : IOwnRecord
{
    static readonly TimeSpan Rest = TimeSpan.FromDays(5);

    public string Slot => "PlayerLimitedTimeOffer";

    /// The game has nothing to say here: what it sends is its old copy.
    public bool Take(Player player, JsonElement sent) => true;

    public JsonElement? For(Player player)
    {
        var (now, level) = (clock.GetUtcNow().UtcDateTime, players.ProgressOf(player).Level);
        // The clock was ahead when these changed. Nobody has to wait until then.
        file.Run("UPDATE offer SET since = ?2 WHERE player = ?1 AND since > ?2", player.Id, Moment.Write(now));
        var offers = Of(player);
        foreach (var offer in JsonSerializer.Deserialize(balance["LimitedTimeOffer"].GetProperty("Offers"), Wire.Default.OfferRuleArray)!)
        {
            var known = offers.Find(known => known.LimitedTimeOfferId == offer.Id);
            if (known is null ? level >= offer.UnlockLevel : known.Status == OfferStatus.Expired && !offer.IsForStarters && now >= known.StatusModifyTime + Rest)
                Open(player, offer.Id, now);
            else if (known?.Status == OfferStatus.Activated && now >= known.StatusModifyTime.AddSeconds(offer.Duration))
                file.Run("UPDATE offer SET status = ?2, since = ?3 WHERE id = ?1", known.Id, (int)OfferStatus.Expired, Moment.Write(now));
        }
        return Of(player) is { Count: > 0 } record ? JsonSerializer.SerializeToElement(new OffersRecord(record), Wire.Default.OffersRecord) : null;
    }

    /// Under a new number, by which the game knows that it is news.
    void Open(Player player, Guid offer, DateTime now)
    {
        file.Run("DELETE FROM offer WHERE player = ?1 AND offer = ?2", player.Id, offer.ToString());
        file.Run("INSERT INTO offer (player, offer, status, since) VALUES (?1, ?2, ?3, ?4)", player.Id, offer.ToString(), (int)OfferStatus.Activated, Moment.Write(now));
    }

    List<PlayerOffer> Of(Player player) =>
        file.Read(row => new PlayerOffer(row.GetInt32(0), Guid.Parse(row.GetString(1)), Moment.Read(row.GetString(2)), (OfferStatus)row.GetInt32(3)),
            "SELECT id, offer, since, status FROM offer WHERE player = ?1 ORDER BY id", player.Id);
}

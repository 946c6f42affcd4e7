/*
 * Moves progress on login gifts, rewarded ads and ratings out of rows in the local item store into
 * three progress repositories. ExecuteInventoryMigration handles the rows one after another: Take
 * reads a row and deletes it once it could be read, then an update bridge receives its values.
 * When reading gives null, the repository for that row is left as it is. ReadQuantity goes through
 * the same Read, but without the deletion.
 */
#nullable disable // Whatever a row leaves out is missing here too.

using KestovarWords.Engine;
using KestovarWords.Home;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace KestovarWords.Economy;

/// Takes gifts, ads and ratings over from the local items, where an older version kept them.
public sealed class Migration(
    ILocalInventoryManager items,
    IDailyBonusProgressRepository dailyBonus,
    IRewardedAdProgressRepository rewardedAd,
    IRateUsFlowDataRepository rateUs)
{
    /// <summary>
    /// The naming strategy makes RewardsClaimed match the key rewards_claimed, so renaming a
    /// property here also changes the key that is looked for.
    /// </summary>
    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    sealed class Gifts
    {
        public int RewardsClaimed { get; set; }
        public int TimesPrompted { get; set; }
    }

    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    sealed class Ads
    {
        public int NumAdsWatched { get; set; }
        /// <summary>
        /// Kept as text: ReadTime turns a malformed time into the default, where a DateTime
        /// property would make the whole row fail to parse.
        /// </summary>
        public string LastTimeAdWatched { get; set; }
    }

    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    sealed class Ratings
    {
        public string RatingVersion { get; set; }
        public bool RatedThisVersion { get; set; }
        public int RatingShownCount { get; set; }
        public string LastRatingShownTime { get; set; }
    }

    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    sealed class Stock
    {
        public long Quantity { get; set; }
    }

    /// Each row is taken over once: later the player has newer records.
    public void ExecuteInventoryMigration()
    {
        if (Take<Gifts>("free_login_bonus") is { } gifts)
        {
            // The row holds no reset time, so the next midnight is set. The bridge is disposed at
            // the end of this block, once its values are in.
            using var bridge = dailyBonus.GetUpdateBridge();
            (bridge.Data.BonusesClaimed, bridge.Data.TimesPrompted, bridge.Data.ResetTime) = (gifts.RewardsClaimed, gifts.TimesPrompted, SystemTime.NextMidnight);
        }
        if (Take<Ads>("game_rewarded_ad") is { } ads)
        {
            using var bridge = rewardedAd.GetUpdateBridge();
            (bridge.Data.NumAdsWatched, bridge.Data.LastTimeAdWatched) = (ads.NumAdsWatched, ReadTime(ads.LastTimeAdWatched));
        }
        if (Take<Ratings>("rating_flow_data") is { } rating)
        {
            using var bridge = rateUs.GetUpdateBridge();
            (bridge.Data.RatingVersion, bridge.Data.RatedThisVersion) = (rating.RatingVersion, rating.RatedThisVersion);
            (bridge.Data.NumTimesShownRatingThisVersion, bridge.Data.LastRatingShownTime) = (rating.RatingShownCount, ReadTime(rating.LastRatingShownTime));
        }
    }

    /// How many of something a row counts. The row stays.
    public long ReadQuantity(string reference) => Read<Stock>(reference)?.Quantity ?? 0;

    T Take<T>(string reference) where T : class
    {
        // A row with broken JSON comes back as null, so it isn't deleted and is tried again on the
        // next call.
        var row = Read<T>(reference);
        if (row is not null) items.Delete(reference);
        return row;
    }

    /// What can't be read must not keep the game from starting.
    T Read<T>(string reference) where T : class
    {
        // JSON errors alone become null here; an exception of another kind goes on to the caller.
        try
        {
            return items.GetObjectByReference<T>(reference);
        }
        catch (JsonException error)
        {
            Log.Exception(error);
            return null;
        }
    }

    static DateTime ReadTime(string text) => text.IsDateParseable() ? text.DateFromString() : default;
}

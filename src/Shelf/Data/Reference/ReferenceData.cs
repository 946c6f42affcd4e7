/*
 * Models the server's reference data as Json.NET classes, one set for each table. The usual path
 * has four steps: a key with the version in it, such as iap8.0.0, leads to the table, its entities
 * list gives the rows, a row wraps a document, and the document's reference names the row. Generic
 * bases hold these shared parts, and a table adds its own columns. Meta points, crosswords and ad
 * units have shapes of their own. Only IntSetting800 has a lookup; the other classes just hold
 * what was read, without checking ranges, duplicates or links between tables.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Data.Reference;

/// A table of the server's reference data. Its JSON keys carry the version of the data.
public interface IRefDataDTO;

/// <summary>
/// Adds nothing to the interface, but gives the table classes one common base class.
/// </summary>
public abstract class BaseRefDataDTO : IRefDataDTO;

/// A row of a table, with the values that other versions of it had.
public abstract class RefDataEntity<TDocument>
{
    /// <summary>
    /// Kept as raw tokens, so a value of any JSON shape can be read whatever the columns of
    /// TDocument are.
    /// </summary>
    [JsonProperty("alt_values")]
    public List<JToken> AltValues { get; set; }

    /// <summary>
    /// Null when the row came without a document, which is why IntSetting800.GetValue steps over
    /// such rows.
    /// </summary>
    [JsonProperty("document")]
    public TDocument Document { get; set; }
}

/// <summary>
/// Takes the row class as its parameter, so a version class needs no more than one line to get a
/// typed list.
/// </summary>
public abstract class RefDataVersion<TEntity>
{
    /// <summary>
    /// Keeps the order of the JSON. Without the key it is null rather than empty, so callers have
    /// to allow for both.
    /// </summary>
    [JsonProperty("entities")]
    public List<TEntity> Entities { get; set; }
}

public abstract class RefDataDocument
{
    /// Names the row.
    [JsonProperty("reference")]
    public string Reference { get; set; }
}

/// <summary>
/// The numbers are written out, so moving a member changes nothing, but renumbering one changes
/// what a stored or sent number means. There is no neutral member: an unset value is AdUnit.
/// </summary>
public enum RefDataType
{
    AdUnit = 0,
    ConsumablePurchase = 1,
    CrossPromotion = 2,
    DailyChallengeContent = 3,
    MarbixJackpot = 4,
    DifficultyPrompt = 5,
    FreeLoginBonus = 6,
    Iap = 7,
    IntSetting = 8,
    JourneyModeContent = 9,
    JourneyModeCrosswordContent = 10,
    LocalNotification = 11,
    MetaRating = 12,
    MonogramFrequency = 13,
    MonthlyStarCountReward = 14,
    PowerUp = 15,
    Reward = 16,
    Seasone = 17,
    StringSetting = 18,
    TournamentGrandPrize = 19,
    TournamentPersonalReward = 20,
    TournamentRankReward = 21,
    Tournament = 22,
    Translation = 23,
    WordSprinkle = 24,
    WordStreakReward = 25,
}

/// <summary>
/// Shows the pattern that the tables below repeat: wrapper, version, row, document. A new column
/// goes into the document class; a new data version needs a new key on the wrapper.
/// </summary>
public sealed class ConsumablePurchaseRefDataDTO : BaseRefDataDTO
{
    /// <summary>
    /// Filled just when the JSON has this very key. Data under another version number leaves it
    /// null without an error, under Json.NET's default settings.
    /// </summary>
    [JsonProperty("consumable_purchase8.0.0")]
    public ConsumablePurchase800 Version8 { get; set; }
}

/// <summary>
/// Fixes the row type and adds nothing. Being a class of its own, it can later get lookups for this
/// table alone, as IntSetting800 has.
/// </summary>
public sealed class ConsumablePurchase800 : RefDataVersion<ConsumablePurchaseEntity>;

/// <summary>
/// Ties the general row to this table's columns.
/// </summary>
public sealed class ConsumablePurchaseEntity : RefDataEntity<ConsumablePurchaseDocument>;

public sealed class ConsumablePurchaseDocument : RefDataDocument
{
    [JsonProperty("iap")]
    public string Iap { get; set; }

    /// <summary>
    /// Plain strings, unlike the rewards of FreeLoginBonusDocument, which are objects with an ad
    /// flag.
    /// </summary>
    [JsonProperty("rewards")]
    public List<string> Rewards { get; set; }

    /// <summary>
    /// False when left out, so a row has to say true to count as enabled.
    /// </summary>
    [JsonProperty("enabled")]
    public bool Enabled { get; set; }

    /// <summary>
    /// A number to sort by; the rows themselves stay in the order of the JSON until a caller sorts
    /// them.
    /// </summary>
    [JsonProperty("shop_order")]
    public int ShopOrder { get; set; }

    [JsonProperty("badge")]
    public string Badge { get; set; }

    [JsonProperty("remove_ads")]
    public bool RemoveAds { get; set; }

    [JsonProperty("display_name")]
    public string DisplayName { get; set; }

    [JsonProperty("bundle_image_reference")]
    public string BundleImageReference { get; set; }
}

public sealed class CrossPromotionRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("cross_promotion8.0.0")]
    public CrossPromotion800 Version8 { get; set; }
}

public sealed class CrossPromotion800 : RefDataVersion<CrossPromotionEntity>;

public sealed class CrossPromotionEntity : RefDataEntity<CrossPromotionDocument>;

public sealed class CrossPromotionDocument : RefDataDocument
{
    /// <summary>
    /// Nothing here sorts by it or keeps two rows from having the same number.
    /// </summary>
    [JsonProperty("order")]
    public int Order { get; set; }

    [JsonProperty("android_link")]
    public string AndroidLink { get; set; }

    [JsonProperty("ios_link")]
    public string IosLink { get; set; }
}

public sealed class DailyChallengeContentRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("daily_challenge_content8.0.0")]
    public DailyChallengeContent800 Version8 { get; set; }
}

public sealed class DailyChallengeContent800 : RefDataVersion<DailyChallengeContentEntity>;

public sealed class DailyChallengeContentEntity : RefDataEntity<DailyChallengeContentDocument>;

public sealed class DailyChallengeContentDocument : RefDataDocument
{
    /// <summary>
    /// Ids alone, in the order of the JSON; the questions aren't part of this table.
    /// </summary>
    [JsonProperty("question_ids")]
    public List<int> QuestionIds { get; set; }
}

public sealed class MarbixJackpotRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("marbix_jackpot8.0.0")]
    public MarbixJackpot800 Version8 { get; set; }
}

public sealed class MarbixJackpot800 : RefDataVersion<MarbixJackpotEntity>;

public sealed class MarbixJackpotEntity : RefDataEntity<MarbixJackpotDocument>;

public sealed class MarbixJackpotDocument : RefDataDocument
{
    /// <summary>
    /// Decimal, so that a fraction such as 0.1 is held exactly, which a double can't do. No range
    /// is checked here.
    /// </summary>
    [JsonProperty("marbix_reduction_percent")]
    public decimal MarbixReductionPercent { get; set; }

    [JsonProperty("marbix_minimum_prize_percent")]
    public decimal MarbixMinimumPrizePercent { get; set; }

    /// <summary>
    /// A whole number of coins; 0 when left out, which a caller can't tell from a cap of 0.
    /// </summary>
    [JsonProperty("max_coin_reward_amount")]
    public int MaxCoinRewardAmount { get; set; }
}

public sealed class DifficultyPromptRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("difficulty_prompt8.0.0")]
    public DifficultyPrompt800 Version8 { get; set; }
}

public sealed class DifficultyPrompt800 : RefDataVersion<DifficultyPromptEntity>;

public sealed class DifficultyPromptEntity : RefDataEntity<DifficultyPromptDocument>;

public sealed class DifficultyPromptDocument : RefDataDocument
{
    [JsonProperty("num_levels")]
    public int NumLevels { get; set; }
}

public sealed class FreeLoginBonusRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("free_login_bonus8.0.0")]
    public FreeLoginBonus800 Version8 { get; set; }
}

public sealed class FreeLoginBonus800 : RefDataVersion<FreeLoginBonusEntity>;

public sealed class FreeLoginBonusEntity : RefDataEntity<FreeLoginBonusDocument>;

/// <summary>
/// Holds the bonuses together with the limits on prompting for them. The limits are mere numbers
/// here, and whoever shows the prompt has to apply them.
/// </summary>
public sealed class FreeLoginBonusDocument : RefDataDocument
{
    /// <summary>
    /// The position in the list is all that orders the bonuses, since an entry carries no number or
    /// reference.
    /// </summary>
    [JsonProperty("rewards")]
    public List<FreeLoginBonusReward> Rewards { get; set; }

    [JsonProperty("unlock_level")]
    public int UnlockLevel { get; set; }

    /// <summary>
    /// A lower bound, while the next two are upper bounds. Left out, it reads as 0 and holds
    /// nothing back, whereas an upper bound of 0 allows no prompt if taken literally.
    /// </summary>
    [JsonProperty("min_rewards_required_to_prompt_user")]
    public int MinRewardsRequiredToPromptUser { get; set; }

    [JsonProperty("max_sessions_to_prompt_user_per_day")]
    public int MaxSessionsToPromptUserPerDay { get; set; }

    [JsonProperty("max_times_to_prompt_per_session")]
    public int MaxTimesToPromptPerSession { get; set; }
}

/// <summary>
/// Part of a bonus row, not a row itself, so it has no reference or alternative values.
/// </summary>
public sealed class FreeLoginBonusReward
{
    [JsonProperty("reward")]
    public string Reward { get; set; }

    /// <summary>
    /// False when left out, so a reward asks for an ad only if the data says so.
    /// </summary>
    [JsonProperty("requires_ad_watch")]
    public bool RequiresAdWatch { get; set; }
}

public sealed class IapRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("iap8.0.0")]
    public Iap800 Version8 { get; set; }
}

public sealed class Iap800 : RefDataVersion<IapEntity>;

public sealed class IapEntity : RefDataEntity<IapDocument>;

public sealed class IapDocument : RefDataDocument
{
    /// <summary>
    /// Kept as text, so a product type that the game doesn't know still loads, and the caller has
    /// to deal with it.
    /// </summary>
    [JsonProperty("product_type")]
    public string ProductType { get; set; }

    /// <summary>
    /// Whole cents avoid rounding: 499 means 4.99 dollars.
    /// </summary>
    [JsonProperty("usd_price_in_cents")]
    public int UsdPriceInCents { get; set; }
}

public sealed class IntSettingRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("int_setting8.0.0")]
    public IntSetting800 Version8 { get; set; }
}

/// <summary>
/// GetValue turns the enum member into its name and takes the first row whose reference is the same
/// text, case included. For CurrencyCoinsStartingAmount it looks for a row with just that
/// reference; if that row holds 200 it returns 200. With duplicates the first row wins. Missing
/// entities and rows without a document also end in 0, so a caller can't tell a setting of 0 from
/// an absent one. The second use of Document needs no null check, because a row without one can't
/// match.
/// </summary>
public sealed class IntSetting800 : RefDataVersion<IntSettingEntity>
{
    /// 0 for a setting that the table doesn't hold.
    public int GetValue(IntSettingsType type) => Entities?.Find(entity => entity.Document?.Reference == type.ToString())?.Document.Value ?? 0;
}

public sealed class IntSettingEntity : RefDataEntity<IntSettingDocument>;

public sealed class IntSettingDocument : RefDataDocument
{
    /// <summary>
    /// A fraction in the JSON text, such as 1.5, makes Json.NET throw instead of rounding.
    /// </summary>
    [JsonProperty("value")]
    public int Value { get; set; }
}

/// <summary>
/// Has the same columns as the daily challenge table but classes of its own, because the key
/// differs and either table may change alone.
/// </summary>
public sealed class JourneyModeContentRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("journey_mode_content8.0.0")]
    public JourneyModeContent800 Version8 { get; set; }
}

public sealed class JourneyModeContent800 : RefDataVersion<JourneyModeContentEntity>;

public sealed class JourneyModeContentEntity : RefDataEntity<JourneyModeContentDocument>;

public sealed class JourneyModeContentDocument : RefDataDocument
{
    [JsonProperty("question_ids")]
    public List<int> QuestionIds { get; set; }
}

public sealed class LocalNotificationRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("local_notification8.0.0")]
    public LocalNotification800 Version8 { get; set; }
}

public sealed class LocalNotification800 : RefDataVersion<LocalNotificationEntity>;

public sealed class LocalNotificationEntity : RefDataEntity<LocalNotificationDocument>;

public sealed class LocalNotificationDocument : RefDataDocument
{
    [JsonProperty("message")]
    public string Message { get; set; }

    [JsonProperty("group")]
    public string Group { get; set; }

    /// <summary>
    /// Whole minutes, while the tournament table counts its times in hours, so the two can't be
    /// compared without converting.
    /// </summary>
    [JsonProperty("num_minutes")]
    public int NumMinutes { get; set; }
}

public sealed class MonogramFrequencyRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("monogram_frequency8.0.0")]
    public MonogramFrequency800 Version8 { get; set; }
}

public sealed class MonogramFrequency800 : RefDataVersion<MonogramFrequencyEntity>;

public sealed class MonogramFrequencyEntity : RefDataEntity<MonogramFrequencyDocument>;

public sealed class MonogramFrequencyDocument : RefDataDocument
{
    /// <summary>
    /// A double, unlike the whole number in an IntSettingDocument.
    /// </summary>
    [JsonProperty("value")]
    public double Value { get; set; }
}

public sealed class MonthlyStarCountRewardRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("monthly_star_count_reward8.0.0")]
    public MonthlyStarCountReward800 Version8 { get; set; }
}

public sealed class MonthlyStarCountReward800 : RefDataVersion<MonthlyStarCountRewardEntity>;

public sealed class MonthlyStarCountRewardEntity : RefDataEntity<MonthlyStarCountRewardDocument>;

public sealed class MonthlyStarCountRewardDocument : RefDataDocument
{
    /// <summary>
    /// Rows needn't come in rising order of stars, since nothing here sorts or checks them.
    /// </summary>
    [JsonProperty("stars_required")]
    public int StarsRequired { get; set; }

    [JsonProperty("rewards")]
    public List<string> Rewards { get; set; }
}

public sealed class PowerUpRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("power_up8.0.0")]
    public PowerUp800 Version8 { get; set; }
}

public sealed class PowerUp800 : RefDataVersion<PowerUpEntity>;

public sealed class PowerUpEntity : RefDataEntity<PowerUpDocument>;

public sealed class PowerUpDocument : RefDataDocument
{
    /// <summary>
    /// Separate from the reveal level below, and nothing here makes sure which of the two is lower.
    /// </summary>
    [JsonProperty("unlock_level")]
    public int UnlockLevel { get; set; }

    [JsonProperty("reveal_level")]
    public int RevealLevel { get; set; }

    [JsonProperty("impulse_coin_cost")]
    public int ImpulseCoinCost { get; set; }

    /// <summary>
    /// Text that passes through unread, so a caller that expects a number has to parse it and
    /// handle null.
    /// </summary>
    [JsonProperty("extra_parameter")]
    public string ExtraParameter { get; set; }
}

public sealed class RewardRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("reward8.0.0")]
    public Reward800 Version8 { get; set; }
}

/// <summary>
/// Not to be mixed up with the Reward struct in KestovarWords.Data, which holds a type and a count
/// but no reference.
/// </summary>
public sealed class Reward800 : RefDataVersion<RewardEntity>;

public sealed class RewardEntity : RefDataEntity<RewardDocument>;

public sealed class RewardDocument : RefDataDocument
{
    /// <summary>
    /// Text rather than the RewardType enum, so an unknown type doesn't stop the table from
    /// loading; turning it into an enum is left to the caller.
    /// </summary>
    [JsonProperty("item_type")]
    public string ItemType { get; set; }

    [JsonProperty("item_reference")]
    public string ItemReference { get; set; }

    [JsonProperty("quantity")]
    public int Quantity { get; set; }
}

public sealed class SeasonRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("season8.0.0")]
    public Season800 Version8 { get; set; }
}

public sealed class Season800 : RefDataVersion<SeasonEntity>;

public sealed class SeasonEntity : RefDataEntity<SeasonDocument>;

public sealed class SeasonDocument : RefDataDocument
{
    [JsonProperty("pack_number")]
    public int PackNumber { get; set; }

    [JsonProperty("coin_reward_quantity")]
    public int CoinRewardQuantity { get; set; }

    [JsonProperty("num_marbix_level")]
    public int NumMarbixLevel { get; set; }

    /// <summary>
    /// One season holds several sets in the order of the JSON, and a set gives its size as a count,
    /// not as level numbers. Sets of 10 and 5 levels, taken in turn, cover levels 1 to 10 and 11 to
    /// 15 of the season.
    /// </summary>
    [JsonProperty("levels_sets")]
    public List<SeasonLevelsSet> LevelsSets { get; set; }
}

/// <summary>
/// Sits inside a season's document and has no reference, so it can be told from its neighbours just
/// by position.
/// </summary>
public sealed class SeasonLevelsSet
{
    [JsonProperty("num_levels")]
    public int NumLevels { get; set; }

    [JsonProperty("level_coins")]
    public int LevelCoins { get; set; }

    [JsonProperty("levels_type")]
    public int LevelsType { get; set; }

    /// <summary>
    /// A field, unlike its neighbours. Json.NET fills public fields too, but code that goes through
    /// the properties by reflection passes it by.
    /// </summary>
    [JsonProperty("level_coins_max")]
    public int LevelCoinsMax;
}

public sealed class StringSettingRefDataDTO : BaseRefDataDTO
{
    /// <summary>
    /// Named after its class instead of Version8, so code that treats tables alike by property name
    /// has to allow for it. The JSON key follows the usual pattern.
    /// </summary>
    [JsonProperty("string_setting8.0.0")]
    public StringSetting800 StringSetting800 { get; set; }
}

public sealed class StringSetting800 : RefDataVersion<StringSettingEntity>;

public sealed class StringSettingEntity : RefDataEntity<StringSettingDocument>;

public sealed class StringSettingDocument : RefDataDocument
{
    [JsonProperty("value")]
    public string Value { get; set; }
}

public sealed class TournamentGrandPrizeRefDataDTO : BaseRefDataDTO
{
    /// <summary>
    /// The key asks for 5.0.0 although the property is called Version8. The attribute decides what
    /// is read, so a key with 8.0.0 wouldn't fill this.
    /// </summary>
    [JsonProperty("tournament_grand_prize5.0.0")]
    public TournamentGrandPrize500 Version8 { get; set; }
}

public sealed class TournamentGrandPrize500 : RefDataVersion<TournamentGrandPrizeEntity>;

public sealed class TournamentGrandPrizeEntity : RefDataEntity<TournamentGrandPrizeDocument>;

public sealed class TournamentGrandPrizeDocument : RefDataDocument
{
    /// <summary>
    /// A list, so one row can hold several rank numbers; null when the key is absent.
    /// </summary>
    [JsonProperty("rank")]
    public List<int> Rank { get; set; }

    [JsonProperty("prize")]
    public string Prize { get; set; }
}

public sealed class TournamentPersonalRewardRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("tournament_personal_reward8.0.0")]
    public TournamentPersonalReward800 Version8 { get; set; }
}

public sealed class TournamentPersonalReward800 : RefDataVersion<TournamentPersonalRewardEntity>;

public sealed class TournamentPersonalRewardEntity : RefDataEntity<TournamentPersonalRewardDocument>;

public sealed class TournamentPersonalRewardDocument : RefDataDocument
{
    /// <summary>
    /// Not unique like a row's name: several rows may share a group, each with its own requirement
    /// and reward.
    /// </summary>
    [JsonProperty("group")]
    public string Group { get; set; }

    [JsonProperty("requirement")]
    public int Requirement { get; set; }

    [JsonProperty("reward")]
    public string Reward { get; set; }
}

public sealed class TournamentRankRewardRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("tournament_rank_reward8.0.0")]
    public TournamentRankReward800 Version8 { get; set; }
}

public sealed class TournamentRankReward800 : RefDataVersion<TournamentRankRewardEntity>;

public sealed class TournamentRankRewardEntity : RefDataEntity<TournamentRankRewardDocument>;

/// <summary>
/// Differs from the personal rewards in its condition: a list of ranks in place of one required
/// number.
/// </summary>
public sealed class TournamentRankRewardDocument : RefDataDocument
{
    [JsonProperty("group")]
    public string Group { get; set; }

    [JsonProperty("rank")]
    public List<int> Rank { get; set; }

    [JsonProperty("reward")]
    public string Reward { get; set; }
}

public sealed class TournamentRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("tournament8.0.0")]
    public Tournament800 Version8 { get; set; }
}

public sealed class Tournament800 : RefDataVersion<TournamentEntity>;

public sealed class TournamentEntity : RefDataEntity<TournamentDocument>;

public sealed class TournamentDocument : RefDataDocument
{
    /// <summary>
    /// With Json.NET's default settings the text decides the kind: a trailing Z gives UTC, no zone
    /// gives Unspecified. Bring both sides to the same kind before comparing with a clock.
    /// </summary>
    [JsonProperty("start_date")]
    public DateTime StartDate { get; set; }

    /// <summary>
    /// Left out, it reads as DateTime.MinValue, which looks like a tournament long over. Nothing
    /// here checks that it comes after the start.
    /// </summary>
    [JsonProperty("end_date")]
    public DateTime EndDate { get; set; }

    /// <summary>
    /// A single string, not a list of rewards, so the rewards themselves have to be looked up
    /// elsewhere.
    /// </summary>
    [JsonProperty("personal_rewards")]
    public string PersonalRewards { get; set; }

    [JsonProperty("rank_rewards")]
    public string RankRewards { get; set; }

    [JsonProperty("name_key")]
    public string NameKey { get; set; }

    [JsonProperty("desc_key")]
    public string DescKey { get; set; }

    /// <summary>
    /// Whole hours as a bare number, so a caller has to turn it into a TimeSpan before using it
    /// with the dates above.
    /// </summary>
    [JsonProperty("tournament_preview_time_hours")]
    public int TournamentPreviewTimeHours { get; set; }

    [JsonProperty("last_chance_notification_time_hours")]
    public int LastChanceNotificationTimeHours { get; set; }
}

public sealed class TranslationRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("translation8.0.0")]
    public Translation800 Version8 { get; set; }
}

public sealed class Translation800 : RefDataVersion<TranslationEntity>;

public sealed class TranslationEntity : RefDataEntity<TranslationDocument>;

/// <summary>
/// Names no language, so a row can't tell which language its text is in.
/// </summary>
public sealed class TranslationDocument : RefDataDocument
{
    [JsonProperty("value")]
    public string Value { get; set; }
}

public sealed class WordSprinkleRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("word_sprinkle8.0.0")]
    public WordSprinkle800 Version8 { get; set; }
}

public sealed class WordSprinkle800 : RefDataVersion<WordSprinkleEntity>;

public sealed class WordSprinkleEntity : RefDataEntity<WordSprinkleDocument>;

public sealed class WordSprinkleDocument : RefDataDocument
{
    /// <summary>
    /// A fraction or a number up to 100 would both load, so check the data before calculating with
    /// it.
    /// </summary>
    [JsonProperty("max_word_percentage_to_fill")]
    public double MaxWordPercentageToFill { get; set; }

    [JsonProperty("target_percent_reveal")]
    public double TargetPercentReveal { get; set; }

    [JsonProperty("unlock_level")]
    public int UnlockLevel { get; set; }

    [JsonProperty("ftue_sprinkle_count")]
    public int FtueSprinkleCount { get; set; }
}

public sealed class WordStreakRewardRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("word_streak_reward8.0.0")]
    public WordStreakReward800 Version8 { get; set; }
}

public sealed class WordStreakReward800 : RefDataVersion<WordStreakRewardEntity>;

public sealed class WordStreakRewardEntity : RefDataEntity<WordStreakRewardDocument>;

public sealed class WordStreakRewardDocument : RefDataDocument
{
    [JsonProperty("required_streak")]
    public int RequiredStreak { get; set; }

    [JsonProperty("streak_type")]
    public int StreakType { get; set; }

    /// <summary>
    /// Left out, it reads as 0 and not 1, so multiplying by it would wipe out the reward instead of
    /// leaving it as it is.
    /// </summary>
    [JsonProperty("regular_reward_multiplier")]
    public decimal RegularRewardMultiplier { get; set; }

    [JsonProperty("final_reward_multiplier")]
    public decimal FinalRewardMultiplier { get; set; }
}

public sealed class MetaRatingRefDataDTO : BaseRefDataDTO
{
    /// <summary>
    /// The key says meta_points_info, not meta_rating, so it can't be worked out from the class
    /// name.
    /// </summary>
    [JsonProperty("meta_points_info8.0.0")]
    public MetaPointsInfo800 Version8 { get; set; }
}

/// <summary>
/// One flat object in place of a list of rows: there are no entities, documents or references, and
/// the values are read straight from under the version key.
/// </summary>
public sealed class MetaPointsInfo800
{
    [JsonProperty("journey_mode_points")]
    public int JourneyModePoints { get; set; }

    /// <summary>
    /// The time factors stand apart from the plain pass factors further down; their names are
    /// close, so take care which one a formula uses.
    /// </summary>
    [JsonProperty("fast_pass_time_factor")]
    public int FastPassTimeFactor { get; set; }

    [JsonProperty("normal_pass_time_factor")]
    public int NormalPassTimeFactor { get; set; }

    [JsonProperty("marbix_mode_points")]
    public int MarbixModePoints { get; set; }

    [JsonProperty("daily_challenge_mode_points")]
    public int DailyChallengeModePoints { get; set; }

    [JsonProperty("fast_pass_factor")]
    public int FastPassFactor { get; set; }

    [JsonProperty("normal_pass_factor")]
    public int NormalPassFactor { get; set; }

    [JsonProperty("slow_pass_factor")]
    public int SlowPassFactor { get; set; }
}

/// <summary>
/// Has no version step: the entities lie at the top of the JSON, so data of any version is read
/// into the same classes.
/// </summary>
public sealed class JourneyModeCrosswordContentRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("entities")]
    public List<JourneyModeCrosswordContentEntity> Entities { get; set; }
}

/// <summary>
/// The columns stand directly in the row, without a document around them. Rows are told apart by
/// level number, and nothing here prevents two with the same one.
/// </summary>
public sealed class JourneyModeCrosswordContentEntity
{
    [JsonProperty("level")]
    public int Level { get; set; }

    /// <summary>
    /// False when left out, so old rows have to be marked and unmarked ones count as new.
    /// </summary>
    [JsonProperty("old_format")]
    public bool OldFormat { get; set; }

    [JsonProperty("words")]
    public List<JourneyModeCrosswordContentWord> Words { get; set; }

    [JsonProperty("bounds")]
    public JourneyModeCrosswordContentBounds Bounds { get; set; }
}

/// <summary>
/// Gives a word's first cell and its placement; the other cells follow from the length of the word.
/// </summary>
public sealed class JourneyModeCrosswordContentWord
{
    [JsonProperty("start_row")]
    public int StartRow { get; set; }

    [JsonProperty("start_column")]
    public int StartColumn { get; set; }

    [JsonProperty("word")]
    public string Word { get; set; }

    [JsonProperty("word_id")]
    public int WordId { get; set; }

    /// <summary>
    /// Text, so an unexpected placement loads without an error and shows up where the word is laid
    /// out.
    /// </summary>
    [JsonProperty("placement")]
    public string Placement { get; set; }
}

/// <summary>
/// Has no JsonProperty names, so Json.NET matches the property names without regard to case: rowMin
/// fits RowMin, but row_min doesn't by default. Renaming a property here changes what is read.
/// </summary>
public sealed class JourneyModeCrosswordContentBounds
{
    public int Height { get; set; }
    public int Width { get; set; }
    /// <summary>
    /// Comes from the data next to height and width; nothing here derives one from the other or
    /// checks that they agree.
    /// </summary>
    public int RowMin { get; set; }
    public int RowMax { get; set; }
    public int ColumnMin { get; set; }
    public int ColumnMax { get; set; }
}

public sealed class AdUnitRefDataDTO : BaseRefDataDTO
{
    [JsonProperty("ad_unit8.0.0")]
    public AdUnitVersion Version8 { get; set; }
}

/// <summary>
/// Repeats the usual shape without the generic bases, so code written for RefDataVersion doesn't
/// accept ad units.
/// </summary>
public sealed class AdUnitVersion
{
    [JsonProperty("entities")]
    public List<AdUnitEntity> AdUnitEntities { get; set; }
}

public sealed class AdUnitEntity
{
    /// <summary>
    /// Strings here, where RefDataEntity takes any token, so an object in this list makes reading
    /// fail.
    /// </summary>
    [JsonProperty("alt_values")]
    public List<string> AltValues { get; set; }

    [JsonProperty("document")]
    public AdUnitDocument Document { get; set; }
}

/// <summary>
/// Uses public fields, which Json.NET fills as it does properties. The reference is declared here
/// because the class doesn't derive from RefDataDocument.
/// </summary>
public sealed class AdUnitDocument
{
    /// <summary>
    /// Json.NET takes either a name or a number here: "Banner" and 1 give the same member. A
    /// missing key gives None, an unknown name throws, and an undefined number gets through.
    /// </summary>
    public enum Types
    {
        None = 0,
        Banner = 1,
        Interstitial = 2,
        Rewarded = 3,
    }

    public enum Platforms
    {
        None = 0,
        Android = 1,
        iOS = 2,
    }

    public enum Environments
    {
        None = 0,
        Staging = 1,
        Production = 2,
    }

    [JsonProperty("reference")]
    public string Reference;

    [JsonProperty("type")]
    public Types Type;

    [JsonProperty("platform")]
    public Platforms Platform;

    [JsonProperty("environment")]
    public Environments Environment;

    [JsonProperty("id")]
    public string Id;
}

/// <summary>
/// The names do the work, not the numbers: IntSetting800.GetValue compares them with the references
/// in the data. Renaming a member makes its setting read as 0 unless the data changes too.
/// </summary>
public enum IntSettingsType
{
    Unknown = 0,
    CurrencyCoinsStartingAmount = 1,
    PowerUpRevealRandomLetterStartingAmount = 2,
    /// <summary>
    /// One letter away from the member above, yet a setting of its own with its own row.
    /// </summary>
    PowerUpRevealRandomLettersStartingAmount = 3,
    PowerUpRevealSpecificLetterStartingAmount = 4,
}

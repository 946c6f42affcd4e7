/*
 * Serves the ad settings from the static record named "AdsStrategy": the level limits and the
 * cooldown as stored, and the ad unit ids by lookup.
 */
using KestovarWords.Data;

namespace KestovarWords.Economy;

public interface IAdUnitRepository
{
    int BannerAdsMinLevel { get; }
    int InterstitialAdsMinLevel { get; }
    int InterstitialAdCooldownSeconds { get; }

    /// The network's name for an ad unit, or none.
    string? GetAdUnit(PlatformTypeDTO platform, AdUnitTypeDTO type);
}

/// When ads may show, and which ones.
public sealed class AdUnitRepository(RecordSharing sharing)
    : SharedRepository<AdsDTO>(sharing, DataType.Static, "AdsStrategy"), IAdUnitRepository
{
    public int BannerAdsMinLevel => Data.BannerAdsMinLevel;
    public int InterstitialAdsMinLevel => Data.InterstitialAdsMinLevel;
    public int InterstitialAdCooldownSeconds => Data.InterstitialAdCooldownSeconds;

    /// <summary>
    /// Takes the first entry that matches both platform and type; a missing list or entry gives
    /// null, and AdService then configures no unit.
    /// </summary>
    public string? GetAdUnit(PlatformTypeDTO platform, AdUnitTypeDTO type) =>
        Data.AdUnits?.Find(unit => unit.Platform == platform && unit.Type == type)?.UnitKey;
}

/*
 * Carries the details of one ad showing to the analytics loggers as a record that is set once, at
 * creation. Each value may be null, so a reader must allow for missing ones, the revenue included.
 * AttributionAnalyticsLogger receives it but sends nothing from it.
 */
namespace KestovarWords.Analytics;

/// One showing of an ad, as the ad service reports it.
public sealed record AdImpressionData
{
    public string? AdPlatform { get; init; }
    public string? AppVersion { get; init; }
    public string? AdUnitId { get; init; }
    public string? AdUnitName { get; init; }
    public string? AdUnitFormat { get; init; }
    public string? ImpressionId { get; init; }
    public string? Currency { get; init; }
    public double? PublisherRevenue { get; init; }
    public string? AdGroupId { get; init; }
    public string? AdGroupName { get; init; }
    public string? AdGroupType { get; init; }
    public int? AdGroupPriority { get; init; }
    public string? Country { get; init; }
    public string? Precision { get; init; }
    public string? NetworkName { get; init; }
    public string? NetworkPlacementId { get; init; }
    public string? JsonRepresentation { get; init; }
}

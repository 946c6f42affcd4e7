/*
 * Leads the player through the rating conversation and keeps count of it. ExecuteAsync first
 * checks the rules, then records that it asked, and only then opens the question. A happy player
 * is asked for a review and sent to the store page, an unhappy one is offered the contact popup.
 * Each step can end the conversation, and only an opened store page marks the version as rated.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.Home;

/// The happy moments at which the game may ask whether the player likes it.
public enum RateUsTrigger
{
    SeasonComplete = 0,
    Streak = 1,
    Marbix = 2,
}

public interface IShowRateUsCommand
{
    /// Ends when the player has answered, or at once when it isn't time to ask.
    Task ExecuteAsync(RateUsTrigger trigger, CancellationToken token);
}

/// Asks who likes the game for a review, and who doesn't for a word to the support. Never again in a version that was reviewed.
public sealed class ShowRateUsCommand(
    IRateUsRepository rules,
    IRateUsFlowDataRepository progress,
    ISeasonsController seasonsController,
    LevelBreak levelBreak,
    IStoreUrlRepository storeUrl,
    IApplicationSupport application,
    IOpenPageCommand openPage,
    IPopupsManager popupsManager) : IShowRateUsCommand
{
    static readonly ConfirmationViewData Question = new(TextSet.RateUs, TextSet.RatingModalEnjoyingGameText);
    static readonly ConfirmationViewData Feedback = new(TextSet.RateUs, TextSet.RatingModalFeedbackText, TextSet.Ok, TextSet.NotNow);
    static readonly ConfirmationViewData Review = new(TextSet.RateUs, TextSet.RatingModalReviewText);

    public async Task ExecuteAsync(RateUsTrigger trigger, CancellationToken token)
    {
        // TryAsk comes last, so it is called only when the rules already allow the question.
        if (!IsTimeToAsk(trigger) || !levelBreak.TryAsk()) return;
        using (var bridge = progress.GetUpdateBridge())
        {
            // Recorded before the answer is known, so a cancelled question counts too and starts
            // the cooldown.
            bridge.Data.LastRatingShownTime = SystemTime.Now;
            bridge.Data.NumTimesShownRatingThisVersion++;
        }
        var answer = await AskAsync(Question);
        if (token.IsCancellationRequested || answer == RateUsPopupResult.Cancel) return;
        var isHappy = answer == RateUsPopupResult.Positive;
        // Positive means a different thing on each path: yes to a review, or yes to writing to the
        // support.
        if (await AskAsync(isHappy ? Review : Feedback) != RateUsPopupResult.Positive || token.IsCancellationRequested) return;
        if (!isHappy)
        {
            await popupsManager.Open<IContactUsPopupController>().WaitForCloseCompleteAsync();
            return;
        }
        // If the page didn't open, the version stays unrated and the player may be asked again,
        // within the cooldown and the maximum.
        if (!await openPage.ExecuteAsync(storeUrl.StoreReviewUrl)) return;
        using (var bridge = progress.GetUpdateBridge()) bridge.Data.RatedThisVersion = true;
    }

    bool IsTimeToAsk(RateUsTrigger trigger)
    {
        var isEnabled = trigger switch
        {
            RateUsTrigger.SeasonComplete => rules.RatingPromptEnabledSeasonEnd,
            RateUsTrigger.Streak => rules.RatingPromptEnabledBigStreak,
            RateUsTrigger.Marbix => rules.RatingPromptEnabledMarbix,
            _ => throw new InvalidOperationException($"can't handle unknown RatingTrigger: {trigger}. ignoring"),
        };
        // The season must lie above the minimum: with 3, the first question can come in season 4.
        // MayAskInThisVersion stands last because it may write, and so runs only when all else
        // agrees.
        return isEnabled
            && seasonsController.SeasonNumber > rules.RatingPromptMinSeasons
            // Or until then: the clock may have been ahead.
            && SystemTime.TimeSince(progress.LastRatingShownTime).Duration() >= rules.RatingPromptCooldown
            && MayAskInThisVersion();
    }

    bool MayAskInThisVersion()
    {
        var version = Version.Parse(application.Version);
        // A game older than the recorded version doesn't ask, and leaves the counts as they are.
        if (version < progress.RatingVersion) return false;
        // With 1.4.0 recorded and 1.5.0 running, the record moves to 1.5.0, unrated and with no
        // questions shown. An equal version keeps its counts.
        if (version > progress.RatingVersion)
        {
            // Disposed at the end of this block, before the counts are read again below.
            using var bridge = progress.GetUpdateBridge();
            (bridge.Data.RatingVersion, bridge.Data.RatedThisVersion, bridge.Data.NumTimesShownRatingThisVersion) = (application.Version, false, 0);
        }
        return !progress.RatedThisVersion && progress.NumTimesShownRatingThisVersion < rules.RatingPromptMaxShowsPerVersion;
    }

    Task<RateUsPopupResult> AskAsync(ConfirmationViewData question) =>
        popupsManager.OpenWithResult<IRateUsPopupController, RateUsPopupResult, ConfirmationViewData>(question).AsOverlay().AsUnasked().WaitForResult();
}

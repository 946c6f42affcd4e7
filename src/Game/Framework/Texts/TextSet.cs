/*
 * Gives the game's English wording one home, mostly as constants grouped by the moment they belong
 * to. A text with {0} is a pattern that has to go through string.Format before it is shown, and a
 * \n is a line break set by hand. The collections at the end are looked up by number or listed:
 * praise for a streak exists for 2 to 6 only, so indexing it with 1 or 7 throws, while the labels
 * for tries count from zero, so the first try is at index 0.
 */
namespace KestovarWords;

/// What the game says to its player, in the order in which the player comes across it.
public static class TextSet
{
    // Answers and exclamations
    public const string Yes = "Yes";
    public const string No = "No";
    public const string Ok = "OK";
    public const string Cancel = "Cancel";
    public const string Start = "START";
    public const string Next = "Next";
    public const string Send = "Send";
    public const string Proceed = "Proceed";
    public const string NotNow = "Not now";
    public const string AreYouSure = "Are you sure?";
    public const string Congratulations = "Congratulations!";
    public const string Wow = "WOW!";
    public const string Success = "Success";
    public const string Failed = "That didn't work";
    public const string Warning = "Warning!";
    public const string OhNo = "Oh no!";
    public const string Oops = "OOPS!";
    /// <summary>
    /// Says in one text what SomethingWentWrong and PleaseTryAgainLater say in two, so a change of
    /// wording concerns all three.
    /// </summary>
    public const string GenericErrorMsg = "Something went wrong. Please try again later.";
    public const string SomethingWentWrong = "Oops! Something went wrong.";
    public const string PleaseTryAgainLater = "Please try again later.";

    // Start
    public const string AlreadyOpen = "The game is already open";
    /// <summary>
    /// The game's name is written out here, as it is in CantSaveDescription and
    /// PrivacyPolicyBottomRights; there is no shared constant that would change them together.
    /// </summary>
    public const string AlreadyOpenDescription = "Kestovar Words! is running in another window. Go on there, or close that one first.";
    public const string CantSave = "Your game can't be saved";
    /// <summary>
    /// Names the cause and needs no argument, unlike CantSaveDescription, which has to be given the
    /// folder.
    /// </summary>
    public const string DiskFullDescription = "The disk is full. Please make some room, then try again.";
    /// <summary>
    /// The folder may contain braces of its own: string.Format parses only the pattern, not the
    /// argument put into it.
    /// </summary>
    public const string CantSaveDescription = "Kestovar Words! needs to write to this folder: {0}";
    /// <summary>
    /// Wants a number that is already in percent: 45 gives "Loading... 45%", whereas the fraction
    /// 0.45 would give "Loading... 0.45%".
    /// </summary>
    public const string LoadingGamePatter = "Loading... {0}%";
    public const string JustAFewMoments = "Just a few moments...";
    /// <summary>
    /// Stops in mid-sentence on purpose of grammar: names such as ToS and PrivacyPolicy have to
    /// follow it to complete the sentence.
    /// </summary>
    public const string ToSDescription = "By entering the game, you agree to our";
    public const string ToS = "Terms of Use";
    public const string PrivacyPolicy = "Privacy Policy";
    /// <summary>
    /// The year is part of the constant and doesn't follow the clock.
    /// </summary>
    public const string PrivacyPolicyBottomRights = "© 2026 Kestovar Words! All rights reserved.";
    public const string GuestLogin = "Guest";
    public const string AppleLogin = "Apple";
    public const string GoogleLogin = "Google";
    public const string NewerVersion = "Newer version";
    public const string NewerVersionDescription = "A new version is available! Go to the store and update the app!";
    public const string Update = "Update";

    // Connection, server and session
    public const string OnlineNotificationTitle = "You are online.";
    public const string OnlineFeaturesEnabled = "Online features are enabled.";
    public const string OfflineNotificationTitle = "You are offline.";
    /// <summary>
    /// The counterpart of OnlineFeaturesEnabled, as the two titles are of each other; a title and
    /// its description should be taken from the same side.
    /// </summary>
    public const string OnlineFeaturesDisabled = "Online features are disabled until your internet connection is back.";
    public const string GoToSeasonalScreen = "Go back to the house to receive the latest changes and enable online features.";
    public const string WillReload = "You will be sent to the loading screen to update data.";
    public const string InternetConnectionProblem = "Internet connection problem";
    public const string ConnectionProblemDescription = "Please check your internet connection and try again.";
    public const string NoBrowser = "No browser found";
    /// <summary>
    /// The address goes on a line of its own after the break, where a player can read it and type
    /// it in elsewhere.
    /// </summary>
    public const string NoBrowserDescription = "You can read this page at\n{0}";
    public const string NoSeasonsProblem = "No levels to load";
    public const string NoSeasonsProblemDescription = "Please connect to the internet to download new levels.";
    public const string MaintenanceInProgress = "Maintenance in progress";
    public const string WorkOnServerDescription = "We are working on the server. Please try again later.";
    public const string RegionChanged = "Your location has changed";
    /// <summary>
    /// The compiler joins the two pieces, so this stays a constant. The space at the end of the
    /// first piece keeps the sentences apart.
    /// </summary>
    public const string RegionChangedMessage =
        "Due to data storage requirements, your latest progress is not available in your new territory. "
        + "It is saved where you played before. Now you can start from the beginning!";
    public const string SavedGameIsBack = "Your saved game is back!";
    public const string GameDataRestored = "The game data has been restored.";
    public const string SessionExpired = "Session expired";
    public const string SessionTerminatedDescription = "Your session was ended by another device.";
    public const string QuitTheGame = "Quit the game";
    public const string AlreadyPlaying = "Already playing";
    /// <summary>
    /// Facebook is fixed in the wording, so this text doesn't fit a session held through another
    /// kind of account.
    /// </summary>
    public const string TerminateSessionDescription =
        "Another device is already signed in with this Facebook ID. Do you want to end that session?";

    // Accounts
    public const string Connect = "Connect";
    /// <summary>
    /// Takes the name of the service: Facebook gives "Connect with Facebook".
    /// </summary>
    public const string ConnectWith = "Connect with {0}";
    /// <summary>
    /// Unlike ConnectWith it has no placeholder, so it can invite to Facebook only.
    /// </summary>
    public const string ConnectFacebookDescription =
        "Congratulations on getting this far!\nSave your progress and sync devices by signing in with Facebook!";
    public const string DontShowMeAgain = "Don't show me this again";
    public const string SocialReward = "REWARD";
    /// <summary>
    /// The question above two choices. ProgressConflictLocalDescription goes with KeepIt, and
    /// ProgressConflictCloudDescription with FromCloud; mixing the pairs would have the player
    /// discard the wrong progress.
    /// </summary>
    public const string ProgressConflictDescription = "Keep one. The other will be lost.";
    public const string ProgressConflictLocalDescription = "Keep the progress on this device";
    public const string KeepIt = "Keep it";
    public const string ProgressConflictCloudDescription = "Take the progress from the cloud";
    public const string FromCloud = "From cloud";
    public const string ProgressConflictConfirmTopDescription = "You will swap to the selected\ngame progress";
    /// <summary>
    /// Lists by name what is lost. The list is plain text, so a new kind of possession has to be
    /// added by hand.
    /// </summary>
    public const string ProgressConflictConfirmBottomDescription = "Your other progress will be lost:\npower-ups, coins and mastery.";

    // Home
    public const string Level = "Level";
    /// <summary>
    /// Season 3 becomes "Season 3". The capitalised word makes it a label of its own rather than
    /// part of a sentence.
    /// </summary>
    public const string SeasonPattern = "Season {0}";
    public const string Shop = "Shop";
    public const string NoAds = "No ads";
    public const string Mastery = "Mastery";
    public const string Coins = "Coins";
    public const string World = "World";
    public const string EmptyInboxMessage = "Your inbox is empty.";
    public const string Quit = "Quit";
    public const string QuitConfirmationDescription = "Are you sure you wish to quit the game?";

    // Rewards
    public const string DailyRewards = "Daily rewards";
    public const string TimeLeft = "Time left:";
    public const string Claim = "Claim";
    public const string ClaimAll = "Claim all";
    public const string Claimed = "Claimed";
    public const string Rewards = "Rewards:";
    public const string NextRewards = "Next rewards:";

    // A level
    public const string LevelInterpolated = "LEVEL №{0}";
    public const string MarbixLabel = "MARBIX";
    public const string FinalKestovar = "FINAL KESTOVAR";
    public const string DailyChallengeLabel = "DAILY CHALLENGE";
    public const string PickTile = "Tap the window you want to light!";
    public const string MorePowerUps = "More power-ups";
    /// <summary>
    /// The breaks divide the text into three short lines. Rewording it means placing them anew, or
    /// the lines become uneven.
    /// </summary>
    public const string NoVideoForRewardDescription = "Oops, it looks like you ran out of\ncoins and power-ups!\nYou can go to the shop to buy more!";
    public const string GoToShop = "Go to shop";
    public const string TimeIsUp = "Time is up!";
    public const string RestartDescription = "Try one more time\nby restarting this level!";
    public const string Restart = "Restart";

    // The wager of a season's last level
    public const string WagerPopupProposeDifficultyDescription = "DIFFICULTY IS";
    /// <summary>
    /// The factor of two is spelled out and not filled in, so a different payout needs a different
    /// text.
    /// </summary>
    public const string WagerPrize = "Win twice your wager if no word goes wrong";
    public const string WagerWin = "WIN";
    public const string WagerDescription = "FIRST TRY ONLY";
    public const string WagerNoBet = "NO WAGER";
    public const string WagerLost = "WAGER LOST";
    public const string WagerGo = "GO";

    // After a level
    public const string LevelCompletePattern = "Level {0} complete";
    public const string TapToSkip = "Tap to skip";
    public const string Speed = "Speed";
    /// <summary>
    /// Takes the season's number, as LevelCompletePattern takes the level's: 4 gives "Season 4
    /// complete".
    /// </summary>
    public const string SeasonCompletePattern = "Season {0} complete";
    public const string Completed = "Completed";
    public const string Total = "Total";
    public const string ChallengeProgress = "CHALLENGE PROGRESS";
    public const string ChallengeCompleted = "CHALLENGE COMPLETED!";
    public const string StarsCollectedToday = "STARS COLLECTED TODAY:";
    /// <summary>
    /// The 30 days are fixed in the wording and follow no setting.
    /// </summary>
    public const string DailyChallengeComplete = "Congratulations! You have collected the maximum possible number of stars within 30 days!";

    // Shop
    public const string PurchasesUnavailable = "It looks like purchases aren't available right now. Please try again later!";
    public const string Purchased = "Purchased!";

    // Ads
    public const string Ad = "AD";
    /// <summary>
    /// The name speaks of cash, but the player reads of coins.
    /// </summary>
    public const string GetCash = "Get coins";
    public const string WatchAds = "Watch ads";
    /// <summary>
    /// Ends with "and get", so the reward has to be shown right after it, or the sentence stays
    /// open.
    /// </summary>
    public const string WatchVideoDescription = "Watch a short video\nby clicking this button and get";
    public const string DoubleYourReward = "Double your reward!";
    /// <summary>
    /// Promises a factor of two in words, as DoubleYourReward does; both have to agree with what is
    /// paid.
    /// </summary>
    public const string DoubleRewardDescription = "Watch the video\nto double this level's reward!";
    public const string RewardedAdNotLoaded = "Sorry, it looks like there's no rewarded ad available at the moment. Please try again later!";

    // Offers
    public const string LimitedTimeOffer = "Limited time offer";
    public const string LimitedTimeOffers = "Limited time offers";
    public const string LTONoOffersDescription = "There are no limited offers\nfor you right now.\nStay tuned!";
    public const string LTOPackDescription = "Available on first\npurchase only";
    public const string TooLate = "Too late!";
    public const string LTOEndedDescription = "This offer has ended.";

    // Mastery challenge
    public const string MCViewProgressHeader = "This week's progress:";
    public const string MCPersonal = "Personal";
    public const string MCTournament = "Tournament";
    public const string Finished = "Finished";
    public const string MCRewardsViewHeader = "Rewards\nfor winners";
    public const string MCRewardHeader = "Mastery challenge reward!";
    public const string MCPushToClaimDescription = "Push this button to go to the mastery challenge and claim your reward!";
    public const string MCGoToClaim = "Go to claim";
    public const string MCCompleteHeader = "Mastery challenge complete!";
    public const string MCGoToResultDescription = "Go to the tournament tab\nof the mastery challenge\nto see your result!";
    public const string MCGoToResults = "Go to results";
    /// <summary>
    /// Takes a bare number: 12 gives "in position 12!", so no ordinal ending is needed.
    /// </summary>
    public const string MCFinishDescription = "You finished the mastery challenge tournament in position {0}!";
    /// <summary>
    /// Takes words and not a number: with MCFirstPlace it reads "You have reached first place",
    /// then the line break. A bare 1 would read "You have reached 1".
    /// </summary>
    public const string MCTopFinishDescription = "You have reached {0}\nin the mastery challenge tournament!";
    public const string MCClaimReward = "Claim reward";
    /// <summary>
    /// Begins in lower case, like the second and third, because it lands in the middle of
    /// MCTopFinishDescription. There are words for three places; a lower finish reads properly with
    /// MCFinishDescription.
    /// </summary>
    public const string MCFirstPlace = "first place";
    public const string MCSecondPlace = "second place";
    public const string MCThirdPlace = "third place";
    public const string MCCompleteNoConnectionMessage = "The tournament has ended.\nConnect to the internet\nto join a new one.";
    public const string MCLeaderboardNoConnectionMessage = "Connect to the internet\nto view the leaderboard.";

    // Rating
    public const string RateUs = "Rate us";
    public const string RatingModalEnjoyingGameText = "Thank you for playing! Are you enjoying the game?";
    /// <summary>
    /// Answers a player who doesn't enjoy the game, while RatingModalReviewText answers one who
    /// does. Both come after the question in RatingModalEnjoyingGameText.
    /// </summary>
    public const string RatingModalFeedbackText = "Sorry to hear that! Tell us what we can do better!";
    public const string RatingModalReviewText = "Tell us how much you love the game by leaving a review!";

    // Settings
    public const string Settings = "Settings";
    /// <summary>
    /// Needs two arguments; string.Format throws a FormatException when it gets only one.
    /// </summary>
    public const string UserIdPattern = "User ID: {0} {1}";
    /// <summary>
    /// The order of the arguments matters: environment first, build second. Swapped, they still
    /// format without an error but under the wrong labels.
    /// </summary>
    public const string BuildPattern = "Env: {0} Build: {1}";
    public const string Music = "Music";
    public const string Sound = "Sound";
    public const string Notifications = "Notifications";
    public const string Accounts = "Accounts:";
    public const string Facebook = "Facebook";
    public const string Faq = "FAQ";
    public const string ContactUs = "Contact us";
    public const string ContactUsEmailPlaceholder = "Your email address";
    public const string ContactUsMessagePlaceholder = "Type your message here...";
    public const string ContactUsSuccessMsg = "Message received!\nThanks for the feedback!";
    public const string EraseData = "Erase data";
    public const string EraseAllData = "Erase all data?";
    /// <summary>
    /// The first of three numbered texts that lead up to erasing: what will be lost, then the
    /// question whether to go on, then the word to type.
    /// </summary>
    public const string EraseDataDescription1 =
        "This will permanently delete your personal data and unlink any linked accounts. ALL your progress in the game will be lost.";
    public const string EraseDataDescription2 = "Are you sure you want to do this? This action cannot be reversed.";
    /// <summary>
    /// Filled with CONFIRM it reads: Type "CONFIRM" below to confirm. The word shown here and the
    /// word that the input is compared with have to be the same, or the player can't get past this
    /// step.
    /// </summary>
    public const string EraseDataDescription3 = "Type \"{0}\" below to confirm";
    public const string CONFIRM = "CONFIRM";
    /// <summary>
    /// Despite the similar name it isn't one of the numbered steps: it speaks of the data as
    /// already erased, so it belongs after the deletion has succeeded.
    /// </summary>
    public const string EraseDataDescriptions = "Your data has been erased!\nThe game will now restart.";

    /// Praise for so many right words in a row.
    public static readonly IReadOnlyDictionary<int, string> StreakCountLabelsMap = new Dictionary<int, string>
    {
        [2] = "GOOD! x2",
        [3] = "GREAT! x3",
        [4] = "AWESOME! x4",
        [5] = "FANTASTIC! x5",
        [6] = "INCREDIBLE! x6",
    };

    /// Praise for solving a season's last level with the first, second or third attempt.
    public static readonly IReadOnlyList<string> TriesLabels = ["FIRST TRY!", "SECOND TRY!", "THIRD TRY!"];

    /// What a message to the support can be about.
    public static readonly IReadOnlyList<string> ContactUsCategories =
        ["Account", "General", "Purchases", "Bug", "Report a player", "Clues and answers", "Feedback"];
}

/*
 * Holds texts as constants whose values are the English wording itself, even where a name ends in
 * Key. As constants they are copied into the code that uses them, so another assembly sees a
 * changed text only after it is rebuilt.
 */
namespace KestovarWords;

/// Texts that the shared popups are asked for by name.
public static class TranslationKeys
{
    public const string YesKey = "Yes";
    public const string NoKey = "No";
    public const string OkKey = "OK";
    public const string UndoKey = "Undo";
    public const string NotNowKey = "Not Now";
    public const string SuccessKey = "Success!";
    public const string OhNoKey = "Oh no!";
    public const string GenericErrorMsgKey = "Something went wrong. Please try again later.";
    /// <summary>
    /// The line break is part of the value and puts the two sentences on separate lines.
    /// </summary>
    public const string EraseDataSuccessMsgKey = "Your data has been erased!\nThe game will now restart.";
    public const string ContactUsSuccessMsgKey = "Message received!\nThanks for the feedback!";
    /// <summary>
    /// The text only announces that the app will quit; the code that shows it has to do the
    /// quitting.
    /// </summary>
    public const string FailedToAuthenticateDescription =
        "Unfortunately, we could not start up the game. Please make sure you're connected to the internet and restart the app.\n\nThe app will now quit.";
    public const string TimerEndsIn = "ENDS IN:";
    public const string TimerStartsIn = "STARTS IN:";
    public const string AdminGrantInboxMessageTitle = "Bug Compensation";
    public const string AdminGrantInboxMessageBody =
        "Please accept this reward as compensation for any technical issues you may have been experiencing.";
    public const string DifficultyConfirmationTitle = "GAME DIFFICULTY";
    public const string DifficultyConfirmationDescription =
        "The challenge level has been increased.\n\nThank you for your feedback. We will continue to ask you about the difficulty as you progress.";
    /// <summary>
    /// Its second paragraph repeats that of the description above word for word, so a change of
    /// wording belongs in both.
    /// </summary>
    public const string DifficultyNotIncreasedDescription =
        "The challenge level has not been changed.\n\nThank you for your feedback. We will continue to ask you about the difficulty as you progress.";
}

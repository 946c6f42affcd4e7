/*
 * Keeps the tutorial's lines as plain English text. Although most names end in LangKey, the value
 * is the sentence itself and not a key, so it can be shown without a lookup. Nothing runs here:
 * the step numbers in the names give the reading order, and the caller has to keep it.
 */
namespace KestovarWords;

/// What the lamplighter tells a new player.
public static class FtueTextSet
{
    public const string TapToContinue = "Tap to continue";
    public const string RemoveAdsLangKey = "Click here to access the shop and remove ads!";
    public const string RevealRandomPowerUpLangKey = "This power-up grants a random letter in your current clue!";
    public const string RevealMultipleRandomPowerUpLangKey = "This power-up grants three random letters across the level!";
    public const string RevealSpecificPowerUpLangKey = "This power-up grants a specific letter in your current clue!";
    public const string Level1Step1LangKey = "Read the Kestovar clue...";
    public const string Level1Step2LangKey = "Swipe the letters to submit your response!";
    public const string SwitchTappingLangKey = "You can select another clue by tapping on it!";
    /// <summary>
    /// The star is a character of the text and not a picture, so the font needs a glyph for it.
    /// </summary>
    public const string DailyChallengeFtueStep1LangKey = "Complete this special challenge level once per day to get ★s and earn rewards!";
    public const string MarbixJackpotFtueStep1LangKey = "Marbix levels only have 2 clues to solve!";
    public const string MarbixJackpotFtueStep2LangKey = "Both answers share the same letters.";
    public const string MarbixJackpotFtueStep3LangKey =
        "Solve the clues to win a prize, but be careful; every wrong answer will lower the coin total.";
    public const string FinalKestovarFtueStep1LangKey = "Welcome to the Final Kestovar game mode! This is the final level of each season!";
    public const string FinalKestovarFtueStep2LangKey = "It's not just extra hard: time is limited, too!";
    public const string FinalKestovarFtueStep3LangKey = "Don't worry: if you don't make it in time, you will have another try!";
    public const string FinalKestovarFtueStep4LangKey = "The first two tries multiply your extra reward!";
    /// <summary>
    /// The tag in the middle stands for the sprite with index 0 where rich text is read; elsewhere
    /// it would be printed letter by letter. Two spaces on either side keep the picture off the
    /// words.
    /// </summary>
    public const string MasteryChallengeGameFtueStep1LangKey =
        "Congratulations! You have unlocked the Mastery Challenge! Collect as many  <sprite=0>  as you can during the week to receive rewards!";
    public const string MasteryChallengeGameFtueStep2LangKey = "Go back to the house";
    public const string MasteryChallengeLobbyFtueStep1LangKey = "Now, go to the Mastery Challenge";
    public const string MasteryChallengeFtueStep1LangKey =
        "This is your weekly Personal Challenge. Go here when you have enough  <sprite=0>  to collect your reward!";
    public const string MasteryChallengeFtueStep2LangKey = "Now switch to the Tournament";
    public const string MasteryChallengeFtueStep3LangKey = "You compete with other players for the top 3 prizes! Don't worry, they match your skill!";
    /// <summary>
    /// Says for a keyboard what Level1Step2LangKey says for swiping. Being static readonly and not
    /// const, it can't serve as a case label, an attribute argument or a default parameter value.
    /// </summary>
    public static readonly string KeyboardInputKey = "Type the letters to submit your response!";
}

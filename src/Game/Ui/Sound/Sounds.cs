/*
 * Ties moments of the game to clip names, which SoundManager looks up in a dictionary keyed by
 * each clip's name. The match is exact, case included. PlaySound and FadeSound do nothing for a
 * name without a clip, while SetMusic, with music on, throws. Changing a text here therefore needs
 * a clip of the new name.
 */
namespace KestovarWords.Ui;

/// The game's sounds by what they say.
public static class Sounds
{
    /// One for each letter of a word; the last one serves all later letters.
    public static readonly string[] LetterSelected =
    [
        "SFX_selectingLetters_a_v5", "SFX_selectingLetters_b_v5", "SFX_selectingLetters_c_v5", "SFX_selectingLetters_d_v5",
        "SFX_selectingLetters_e_v5", "SFX_selectingLetters_f_v5", "SFX_selectingLetters_g_v5", "SFX_selectingLetters_h_v5",
    ];

    /// <summary>
    /// Valid indexes are 0 to 2; a caller that counts further must bound its index, as a higher one
    /// throws.
    /// </summary>
    public static readonly string[] LetterReveal = ["SFX_letterReveal1", "SFX_letterReveal2", "SFX_letterReveal3"];

    public static readonly string[] Rewards = ["AnswerPopin1", "AnswerPopin2", "AnswerPopin3"];

    public const string LevelFirstClueAppear = "RoundStart";
    public const string PuzzleAppear = "SFX_puzzleAppear_woosh";
    public const string PowerupUsed = "SFX_powerupUsed_v3";
    public const string ShuffleLetters = "SFX_shuffleLetters_v2";
    public const string WrongAnswer = "answer_incorrect";
    /// <summary>
    /// Same clip as Rewards[1]: SoundManager.FadeSound goes by clip name, so fading one fades the
    /// other too.
    /// </summary>
    public const string ReleaseAnswer = "AnswerPopin2";
    public const string WordFound = "SFX_sparksLeave";
    public const string PuzzleCompleteAnswerSlide = "SFX_answerSlide";
    public const string PuzzleCompleteAnswerTyping = "SFX_leadInText";
    public const string PuzzleCompleteStreakBanner = "SFX_streakBanner";
    public const string LetterTrails = "SFX_letterTrails";
    public const string FakeLetterBecomesGlow = "OpponentsReady";
    public const string MarbixIntro = "SFX_Marbix";
    public const string MarbixWrong = "SFX_Marbix_Wrong";
    public const string LetterDisappear = "SFX_tilesDisappear_v2";
    public const string StreakGlow = "SFX_streakGlow_v3";
    public const string PowerupWiggle = "SFX_buttonWiggle_v2";
    public const string MatchEndCoinShower = "GetCashCelebration";
    public const string StreakLine = "SFX_Streak_Line";
    public const string FinalKestovarIntroTheme = "Final_Kestovar_Intro_Theme";
    public const string KestovarClue = "SFX_kestovarClue";
    public const string DashTrans = "SFX_Dash_Trans";
    public const string Notification = "SFX_Notification";
    /// <summary>
    /// Same text as CoreSounds.Mailbox_Accept, so both play one clip.
    /// </summary>
    public const string MailboxAccept = "Mailbox_Accept";
    /// <summary>
    /// The hyphen and the space are part of the name, as the lookup compares it whole.
    /// </summary>
    public const string CoinShower = "Collectables-Upgrade All";
    public const string RewardCountUp = "Home-Stage-City prize amount updates Opt2";
}

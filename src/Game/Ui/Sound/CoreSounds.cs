/*
 * Offers sound names as constants, so a misspelt one fails to compile, where
 * SoundManager.PlaySound would stay silent on a name it doesn't know.
 */
namespace KestovarWords.Ui;

/// Sounds that the framework itself knows by name.
public static class CoreSounds
{
    public const string GenericButton = "GenericButton";
    public const string GenericReward = "GenericReward";
    public const string Mailbox_Accept = "Mailbox_Accept";
    public const string Puzzle_Complete = "Puzzle_Complete";
    public const string Stars_01 = "Stars_01";
    public const string Stars_02 = "Stars_02";
    public const string Stars_03 = "Stars_03";
}

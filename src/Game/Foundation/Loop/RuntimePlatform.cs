namespace KestovarWords;

/// The kinds of program that the game can run as.
public enum RuntimePlatform
{
    OsxEditor = 0,
    OsxPlayer = 1,
    WindowsPlayer = 2,
    WindowsEditor = 7,
    IphonePlayer = 8,
    Android = 11,
    WebPlayer = 17,
    LinuxPlayer = 100,
}

using KestovarWords.Engine;

namespace KestovarWords;

/// What the game's social features share, on one component that everybody can reach.
public class LorvaneInterface : Component
{
    public static LorvaneInterface? Instance { get; private set; }

    public static int MaxCachedFBPics => Instance!.MaxCachedPictures;

    /// How many profile pictures are kept.
    public int MaxCachedPictures { get; set; } = 100;

    /// Shown for a player without a picture.
    public Sprite? DefaultAvatar { get; set; }

    /// Comes with a deployment's settings and belongs in no log.
    public string FacebookAppToken { get; } = Resources.LoadText("Settings/FacebookAppToken")?.Trim() ?? "";

    protected override void OnCreate() => Instance = this;
}

/*
 * Keeps a global register in which views publish objects, actions or fetchers under a name, and
 * from which tutorials read them. Each entry is noted under its owner, so that a view can withdraw
 * all it has published with one call to RemoveAll. The private generic Add does the work for the
 * public ones, and GetHighlightType tells a reader which getter to use.
 */
using KestovarWords.Engine;

namespace KestovarWords.Tutorials;

/// What a tutorial can point at. Its data refers to these numbers.
public enum HighlightableObject
{
    None = -1,
    ShopButton = 0,
    RevealRandomLetterPowerUp = 1,
    RevealMultipleRandomLettersPowerUp = 2,
    RevealSpecificLetterPowerUp = 3,
    PuzzleInfo = 4,
    InputCircle = 5,
    InputCircleLetter1 = 6,
    InputCircleLetter2 = 7,
    GameGridRows = 8,
    GameGridTiles = 9,
    DailyChallengeGameStars = 10,
    MarbixJackpot = 11,
    GameGrid = 12,
    HomeButton = 13,
    MasteryChallengeButton = 14,
    MasteryChallengePlayerBalance = 15,
    MasteryChallengeGlobalTab = 16,
    MasteryChallengeLeaderboard = 17,
    FinalKestovarAltWager = 18,
    InputCircleLetter3 = 19,
    InputCircleLetter4 = 20,
    KeyboardInputView = 21,
    BackButton = 22,
}

/// <summary>
/// Says which of the three maps answers for a name.
/// </summary>
public enum HighlightType
{
    Object = 0,
    Action = 1,
    DynamicObject = 2,
}

/// Where views publish what tutorials may point at: tutorials know names, never screens.
public static class HighlightableObjectCache
{
    static readonly Dictionary<Component, HashSet<HighlightableObject>> OwnedTargets = [];
    static readonly Dictionary<HighlightableObject, SceneObject> Targets = [];
    static readonly Dictionary<HighlightableObject, Action> TargetActions = [];
    static readonly Dictionary<HighlightableObject, Func<object?, List<SceneObject>>> TargetFetchers = [];

    /// An object that is published already stays.
    public static void Add(Component owner, HighlightableObject name, SceneObject target) => Add(owner, name, Targets, target);

    public static void Add(Component owner, HighlightableObject name, Component target) => Add(owner, name, target.Object);

    public static void Add(Component owner, HighlightableObject name, Func<object?, List<SceneObject>> fetcher) => Add(owner, name, TargetFetchers, fetcher);

    public static void Add(Component owner, HighlightableObject name, Action action) => Add(owner, name, TargetActions, action);

    public static void RemoveAll(Component owner)
    {
        // An owner that has published nothing, or has been removed already, is passed over, so a
        // second call does no harm.
        if (!OwnedTargets.Remove(owner, out var names)) return;
        foreach (var name in names)
        {
            Targets.Remove(name);
            TargetActions.Remove(name);
            TargetFetchers.Remove(name);
        }
    }

    /// <summary>
    /// An object wins over an action, and an action over a fetcher. A name that nobody has
    /// published counts as Action, so GetAction can still return null after this.
    /// </summary>
    public static HighlightType GetHighlightType(HighlightableObject name) =>
        Targets.ContainsKey(name) ? HighlightType.Object
        : TargetActions.ContainsKey(name) || !TargetFetchers.ContainsKey(name) ? HighlightType.Action
        : HighlightType.DynamicObject;

    public static SceneObject? GetObject(HighlightableObject name) => Targets.GetValueOrDefault(name);

    public static Action? GetAction(HighlightableObject name) => TargetActions.GetValueOrDefault(name);

    public static Func<object?, List<SceneObject>>? GetFetcher(HighlightableObject name) => TargetFetchers.GetValueOrDefault(name);

    public static void Clear()
    {
        OwnedTargets.Clear();
        Targets.Clear();
        TargetActions.Clear();
        TargetFetchers.Clear();
    }

    static void Add<T>(Component owner, HighlightableObject name, Dictionary<HighlightableObject, T> map, T value)
    {
        // Only an object blocks a name; an action or a fetcher gives way to the next of its kind.
        // The refused owner gains no claim here, so its RemoveAll doesn't take the first one's
        // object along.
        if (Targets.ContainsKey(name)) return;
        if (!OwnedTargets.TryGetValue(owner, out var names)) OwnedTargets[owner] = names = [];
        names.Add(name);
        map[name] = value;
    }
}

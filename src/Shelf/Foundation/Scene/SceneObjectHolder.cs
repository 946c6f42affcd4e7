using KestovarWords.Engine;

namespace KestovarWords;

/// Keeps one object within everybody's reach.
public static class SceneObjectHolder
{
    public static SceneObject? Instance { get; set; }
}

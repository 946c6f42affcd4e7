using System.Numerics;

namespace KestovarWords.Engine;

/// Knows how much room it would like; layout groups ask for it.
public interface IPreferredSize
{
    Vector2 PreferredSize { get; }
}

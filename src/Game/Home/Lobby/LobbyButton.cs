using KestovarWords.Framework;
using KestovarWords.Tutorials;

namespace KestovarWords.Home;

/// A feature's button in the row at the lobby's foot: what it shows, and what a press does. A feature brings it with `BindLobbyButton`.
public abstract class LobbyButton : BaseController
{
    /// The button shows something else now.
    public event Action? Changed;

    /// The row is ordered by it. The buttons stand ten apart, so that others find room between them.
    public abstract int Place { get; }

    public abstract string Icon { get; }

    public abstract string Label { get; }

    public virtual bool IsShown => true;

    /// How many things wait behind it.
    public virtual int Badge => 0;

    /// A word on its lower edge.
    public virtual string? Tag => null;

    /// In place of the word, the time that is left until then.
    public virtual DateTime? EndTime => null;

    /// The name by which tutorials find it.
    public virtual HighlightableObject TutorialTarget => HighlightableObject.None;

    /// Says which screen comes now, or none when the player stays in the lobby.
    public abstract GameState? Press();

    public virtual void OnTimeUp() { }

    protected void Refresh() => Changed?.Invoke();
}

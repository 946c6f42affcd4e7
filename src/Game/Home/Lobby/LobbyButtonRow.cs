using KestovarWords.Engine;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Home;

/// The buttons of all features, side by side. The more there are, the closer they stand, and then the smaller they are.
public sealed class LobbyButtonRow : Component
{
    const float Distance = 256, Margin = 12, GapOfLabels = 16;

    /// Nearer to each other, the tags of neighbours would touch if the buttons kept their size.
    const float NearestInFullSize = 212;

    readonly List<(LobbyButton Button, NotificationBubbleButton View)> _places = [];

    public void Fill(IEnumerable<LobbyButton> buttons)
    {
        foreach (var button in buttons.OrderBy(static button => button.Place))
        {
            var view = new LobbyButtonTemplate(button.Icon, button.Label).Instantiate<NotificationBubbleButton>(Transform);
            if (button.TutorialTarget != HighlightableObject.None) HighlightableObjectCache.Add(this, button.TutorialTarget, view);
            _places.Add((button, view));
        }
    }

    /// Shows what the features say of themselves now.
    public void Refresh(Action<LobbyButton> onClick)
    {
        foreach (var (button, view) in _places)
        {
            view.Object.SetActive(button.IsShown);
            view.SetState(button.Badge, () => onClick(button));
            view.SetTag(button.Tag, button.EndTime, button.OnTimeUp);
        }
        Arrange([.. _places.Select(static place => place.View).Where(static view => view.Object.ActiveSelf)]);
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    void Arrange(IReadOnlyList<NotificationBubbleButton> views)
    {
        var room = LayoutRect!.SizeDelta;
        var distance = MathF.Min(Distance, (room.X - 2 * Margin) / views.Count);
        var scale = MathF.Min(1, distance / NearestInFullSize);
        for (var i = 0; i < views.Count; i++)
        {
            views[i].Object.StandingAt(room.X / 2 + (i - (views.Count - 1) / 2f) * distance, room.Y / 2, scale);
            views[i].Label.Sized(distance / scale - GapOfLabels, views[i].Label.LayoutRect!.SizeDelta.Y);
        }
    }
}

/*
 * Turns numbers into what the lobby's buttons say, a level or a bubble's count, and hands the
 * press on to the TarvoButton beneath.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Home;

/// Starts the next level and names it.
public sealed class JourneyPlayButtonView : Component
{
    public TarvoButton Button { get; set; } = null!;

    public void SetAction(Action action) => Button.SetAction(action);

    public void SetState(int level) => Button.SetText($"Level {level}");
}

/// Says how many things wait behind a button.
public sealed class NotificationBubble : Component
{
    public Text Text { get; set; } = null!;

    public void Set(int count)
    {
        Object.SetActive(count > 0);
        // 9 is shown as it is, 10 and above as 9+. At zero the old text stays, unseen on the
        // inactive object.
        if (count > 0) Text.Content = count < 10 ? $"{count}" : "9+";
    }
}

public sealed class NotificationBubbleButton : Component
{
    TarvoButton? _button;

    public NotificationBubble Bubble { get; set; } = null!;

    TarvoButton Button => _button ??= Get<TarvoButton>()!;

    public void SetState(int count, Action onClick)
    {
        Button.SetAction(onClick);
        Bubble.Set(count);
    }
}

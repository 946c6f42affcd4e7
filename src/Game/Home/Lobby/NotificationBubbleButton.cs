/*
 * Builds a feature's button and lets its state be changed afterwards. The template puts face,
 * badge, name and tag together and hands them to NotificationBubbleButton, which then takes a
 * count with SetState and a word or an end time with SetTag. Button, badge and tag start hidden: a
 * count above zero shows the badge and SetTag the tag, while the button itself is left to whoever
 * uses it.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// Says how many things wait behind a button.
public sealed class NotificationBubble : Component
{
    public Text Text { get; set; } = null!;

    public void Set(int count)
    {
        Object.SetActive(count > 0);
        if (count > 0) Text.Content = count < 10 ? $"{count}" : "9+";
    }
}

/// A feature's button as the player sees it.
public sealed class NotificationBubbleButton : Component
{
    TarvoButton? _button;

    public NotificationBubble Bubble { get; set; } = null!;
    public SceneObject Label { get; set; } = null!;
    public SimpleClock Tag { get; set; } = null!;

    /// <summary>
    /// Looked up at the first use and kept.
    /// </summary>
    TarvoButton Button => _button ??= Get<TarvoButton>()!;

    public void SetState(int count, Action onClick)
    {
        Button.SetAction(onClick);
        Bubble.Set(count);
    }

    /// Shows the time that is left until the end, or else the word, or no tag at all.
    public void SetTag(string? word, DateTime? endTime, Action? onTimeUp)
    {
        // The clock may still be ticking for an earlier end, and would write over the word that is
        // set below.
        Tag.StopTicking();
        // An end time is enough to show the tag. A word of nothing but blanks counts as none.
        Tag.Object.SetActive(endTime is not null || !string.IsNullOrWhiteSpace(word));
        Tag.TimeText.Content = word ?? "";
        if (endTime is not { } end) return;
        // The time left is worked out from the present at each call, not counted down. onTimeUp is
        // handed over only here, so a tag with a mere word never calls it.
        Tag.Initialize(() => end - SystemTime.Now, () => end < SystemTime.Now, onTimeUp);
        Tag.StartTicking();
    }
}

/// The picture on a key, the name below it, the bubble on a corner and a lamp-coloured tag on the lower edge.
public sealed class LobbyButtonTemplate(string icon, string name) : Template
{
    const float Size = 172;

    protected override SceneObject Build()
    {
        var face = Part("power-up", Size, Size, called: "Face").Pin(Middle).Holding(Icon(icon, 128).Pin(Middle));
        var bubble = Part("badge", text: "", called: "Badge").At(156, 14).Hidden();
        // The badge is hidden already, so the search has to include inactive objects.
        bubble.Add<NotificationBubble>(it => it.Text = bubble.GetInChildren<Text>(includeInactive: true)!);
        // The name is wider than its key: 240 around the middle at 86 reaches from -34 to 206. A
        // longer name shrinks instead of wrapping.
        var label = Label(name, 40, "Cream", 700, "Name").Sized(240, 56).At(Size / 2, 234);
        (label.Get<Text>()!.AutoSize, label.Get<Text>()!.Wrap) = (true, false);
        var tag = Tag();
        return Group(name, face).Sized(Size, Size)
            .AsButton(name)
            .GivingWay(face)
            .Holding(bubble, label, tag)
            .With<NotificationBubbleButton>(button => (button.Bubble, button.Label, button.Tag) = (bubble.Get<NotificationBubble>()!, label, tag.Get<SimpleClock>()!))
            .Hidden();
    }

    static SceneObject Tag()
    {
        // The tag is 188 wide, so 168 remain for the text, which shrinks from 38 if it needs more.
        var label = SceneObject.WithRect("Text").Fill(left: 10, right: 10);
        var text = label.Add<TarvoTextMesh>(text =>
        {
            (text.FontSize, text.MaxSize, text.AutoSize, text.Weight) = (38, 38, true, FontWeight.ExtraBold);
            (text.Alignment, text.VerticalAlignment, text.CatchesInput) = (TextAlignment.Center, VerticalAlignment.Middle, false);
            Looks.Paint(text, "Ink");
        });
        return Part("price-tag", 188, 58, called: "Tag").Holding(label).At(Size / 2, 170).Hidden()
            .With<SimpleClock>(clock => (clock.TimeText, clock.Format) = (text, ClockFormat.ShortCharacterDuration));
    }
}

/*
 * Builds the notification slip: a sign, a title and a message on a paper pinned to the top edge.
 * Two clips move the paper, one down into view and one back above the edge. It starts hidden, and
 * the view receives the animation, the texts, the image and a sprite for each icon type.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// A slip of paper that drops over the top bar: the crossword below it stays free.
public sealed class InGameNotificationsTemplate : Template
{
    const float Width = 1344, Height = 160, Down = 6, TextLeft = 176, TextWidth = 1000;
    const float DropSeconds = 0.35f, LeaveSeconds = 0.2f;

    protected override SceneObject Build()
    {
        var sign = Icon("offline", 112, "Sign").At(88, 80);
        var title = Label("", 46, name: "Title", alignment: TextAlignment.Left);
        var message = Label("", 34, "SoftInk", 700, "Message", TextAlignment.Left);
        (title.Get<Text>()!.LineSpacing, message.Get<Text>()!.LineSpacing) = (0.85f, 0.86f);
        // The centre lies at 176 + 1000 / 2 = 676, so the column starts at 176 and clears the
        // sign, which ends at 88 + 56 = 144.
        var texts = Group("Texts", title, message).Sized(TextWidth, Height).At(TextLeft + TextWidth / 2, Height / 2)
            .With<VerticalGroup>(column => (column.SizesChildren, column.StretchesChildren) = (true, true));
        var paper = Part("row", Width, Height, called: "Paper").Pin(Top, down: Down).Holding(sign, texts);
        var rect = paper.LayoutRect!;
        // Carries the player out of the callback that receives it, so that the SimpleAnimation
        // below can use it.
        var clips = new ClipPlayer[1];
        paper.With<ClipPlayer>(player => clips[0] = player
            .Add(new AnimationClip(InGameNotificationsView.ShowClip, DropSeconds).Move(Lower, -Height - 40, Down, Ease.OutBack))
            .Add(new AnimationClip(InGameNotificationsView.HideClip, LeaveSeconds).Move(Lower, Down, -Height - 40, Ease.InQuad)));
        var animation = paper.Hidden().Add<SimpleAnimation>(it => it.Animation = clips[0]);
        return Group("Notifications", paper).Fill().With<InGameNotificationsInstaller>().With<InGameNotificationsView>(view =>
        {
            (view.Animation, view.Title, view.Message, view.Icon) = (animation, title.Get<Text>()!, message.Get<Text>()!, sign.Get<Image>()!);
            view.Icons = new Dictionary<IconType, Sprite>
            {
                [IconType.ConnectionOnline] = SpriteLibrary.Icon("online"),
                [IconType.ConnectionOffline] = SpriteLibrary.Icon("offline"),
            };
        });

        // Takes a distance downwards, while layout heights grow upwards. The clips' -Height - 40 =
        // -200 therefore lifts the paper above the edge by its own height and 40 more.
        void Lower(float down) => rect.AnchoredPosition = new Vector2(0, -down);
    }
}

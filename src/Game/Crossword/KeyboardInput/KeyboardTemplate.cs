/*
 * Builds the hidden keyboard panel: three rows of letter keys, a backspace key, the tray and one
 * tooltip that the keys share. Build lays out the parts, then hands them to KeyboardInputView,
 * which later shows the panel and takes the clicks. Key makes each letter key from a resting and a
 * pressed look, of which the pressed one starts hidden.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Crossword.KeyboardInput;

/// The keys on their tray, at the foot of a level.
public sealed class KeyboardTemplate : Template
{
    const float Step = 138, Sink = 8;

    protected override SceneObject Build()
    {
        SceneObject[] keys =
        [
            .. Row("QWERTYUIOP", x: 99, y: 451),
            .. Row("ASDFGHJKL", x: 168, y: 647),
            .. Row("ZXCVBNM", x: 200, y: 843),
        ];
        var backspace = Part("key-backspace", called: "Backspace").At(1203, 843).AsButton();
        var tray = Part("key-tray").At(720, 670).With<SpansWindow>();
        // It goes on below the keys, which may stand higher than the window's edge; its soft end is never seen.
        Child(tray, "key-tray").Fill(bottom: -320);
        var tooltip = Tooltip();
        return Group("Keyboard", [tray, .. keys, backspace, tooltip]).Sized(1440, 1020)
            .With<AlphaGroup>()
            .With<KeyboardInputView>(view =>
            {
                view.Group = view.Get<AlphaGroup>()!;
                // KeyboardInputView.OnCreate initializes these buttons with the tooltip, so both
                // must be set before it runs. The first one, Q, also gives the tooltip its width.
                view.LetterButtons = [.. keys.Select(key => key.Get<KeyboardButton>()!)];
                view.BackspaceButton = backspace.Get<TarvoButton>()!;
                view.Tooltip = tooltip.Get<TooltipView>()!;
            })
            .Hidden();
    }

    /// <summary>
    /// Letters stand Step apart from x: the top row runs from 99 to 99 + 9 * 138 = 1341, which
    /// leaves 99 on either side of the 1440 wide panel.
    /// </summary>
    static IEnumerable<SceneObject> Row(string letters, float x, float y) => letters.Select((letter, i) => Key(letter.ToString()).At(x + i * Step, y));

    static SceneObject Key(string letter)
    {
        var resting = Part("key", text: letter, called: "Resting");
        var (face, label) = (Child(resting, "key-face"), Child(resting, "Label"));
        // Face and label go under one parent, so that moving the cap moves both.
        var cap = Group("Cap", face, label).Fill().Under(resting);
        var pressed = Part("key-pressed", text: letter, called: "Pressed").Hidden();
        // Equal and opposite insets move the label down by Sink without changing its height.
        Child(pressed, "Label").Fill(top: Sink, bottom: -Sink);
        var size = resting.LayoutRect!.SizeDelta;
        return Group(letter, resting, pressed).Sized(size.X, size.Y)
            // Neighbours touch, so that no tap falls between them.
            .With<HitArea>(area => area.HitPadding = new Vector4(-6, -15, -6, -15))
            .With<PointerTrigger>()
            .With<KeyboardButton>(key =>
            {
                key.Trigger = key.Get<PointerTrigger>()!;
                key.Label = label.Get<Text>()!;
                (key.Cap, key.RestingFace, key.PressedFace) = (cap.Transform, resting, pressed);
            });
    }

    /// Lies on the pressed key; the bubble stands above it.
    static SceneObject Tooltip()
    {
        // The bubble is 31 wider than the tooltip on either side, and its lower edge lies 196 -
        // 166 = 30 above the tooltip's top.
        var bubble = Part("key-bubble", text: "", called: "Bubble").Fill(left: -31, top: -206, right: -31, bottom: 196);
        return Group("Tooltip", bubble).Sized(126, 166)
            .With<TooltipView>(view => view.Letter = Child(bubble, "Label").Get<Text>()!)
            .Hidden();
    }

    static SceneObject Child(SceneObject part, string name) => part.Transform.Find(name)!.Object;
}

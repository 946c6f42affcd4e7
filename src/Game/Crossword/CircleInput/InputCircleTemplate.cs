/*
 * Builds the scene of the lantern: glows, paper, swipe lines, shuffle button and letters in one
 * group that sways, and above it the word preview, which stays still. Build puts the pieces
 * together first and then hands InputCircleView the templates, containers and components that it
 * works with. MakeGlow and MakePreview run during Build, while MakeLine is passed on as a template
 * for lines that the view makes later. Lines and letters share one middle, so that a position on
 * the circle means the same in both.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Crossword.CircleInput;

/// The paper lantern that takes the lower part of a level played by swiping.
public sealed class InputCircleTemplate : Template
{
    const float Width = 1440, Height = 1020, MiddleX = 720, MiddleY = 534, PreviewY = 76;

    /// Three tenths of it are the circle's radius.
    const float LetterSpace = 920;

    const float LineWidth = 34;

    /// Streaks of one to six.
    const int GlowCount = 6;

    protected override SceneObject Build()
    {
        var glows = Group("StreakGlows").At(MiddleX, MiddleY);
        // The glows lie in the order of their streaks, since StreakGlows lights the one at streak
        // - 1.
        glows.Add<StreakGlows>(it => it.Glows = [.. Enumerable.Range(0, GlowCount).Select(step => MakeGlow(step).Under(glows).Get<Image>()!)]);
        var lantern = Part("lantern").At(MiddleX, MiddleY);
        var lines = Group("Lines").At(MiddleX, MiddleY);
        var shuffle = Part("shuffle-button").At(MiddleX, MiddleY).AsButton("shuffle", button => button.SoundClip = "");
        var letters = Group("Letters").Sized(LetterSpace, LetterSpace).At(MiddleX, MiddleY);
        var preview = MakePreview().At(MiddleX, PreviewY);
        // It hangs from the upper end of its cord.
        var hanging = Group("Hanging", glows, lantern, lines, shuffle, letters).Fill().With<LanternSway>();
        hanging.LayoutRect!.Pivot = new Vector2(0.5f, 1);
        return Group("InputCircle", hanging, preview).Sized(Width, Height)
            .With<InputCircleView>(view =>
            {
                (view.Letter, view.SmallerLetter) = (new InputLetterTemplate(136, 184, 210), new InputLetterTemplate(117, 156, 196));
                view.Line = new TemplateOf(MakeLine);
                (view.LetterContainer, view.LineContainer, view.PuzzleContainer) = (letters.LayoutRect!, lines.Transform, lantern.Transform);
                (view.Glows, view.Preview) = (glows.Get<StreakGlows>()!, preview.Get<WordPreview>()!);
                view.ShuffleButton = shuffle.Get<TarvoButton>()!;
            })
            .With<EarlyFinger>();
    }

    static SceneObject MakeGlow(int step)
    {
        // The sides grow from 1060 for the first glow to 1710 for the sixth (1060 + 5 * 130).
        var side = 1060 + step * 130;
        return Picture("lantern-glow", alpha: 0, name: $"Glow{step + 1}").Sized(side, side);
    }

    static SceneObject MakeLine() => Group("Line")
        .With<LineRenderer>(line => (line.Width, line.HasRoundCaps) = (LineWidth, true))
        .With<SwipeLineBehaviour>();

    static SceneObject MakePreview()
    {
        var pill = Part("word-preview", text: " ", called: "Preview").With<AlphaGroup>();
        pill.Add<Animator>(animator => Animate(animator, pill));
        return pill.With<WordPreview>(preview =>
        {
            preview.Animator = pill.Get<Animator>()!;
            preview.Text = pill.GetInChildren<Text>(includeInactive: true)!;
            // Picked by name: an image of the pill that is called otherwise is left out of the
            // backgrounds.
            preview.Backgrounds = [.. pill.GetAllInChildren<Image>(includeInactive: true).Where(image => image.Object.Name == "preview-pill")];
        });
    }

    /// <summary>
    /// The shake writes whole positions, not offsets: 16 to either side of MiddleX is 704 and 736.
    /// The preview must therefore stand at MiddleX, where Build puts it.
    /// </summary>
    static void Animate(Animator animator, SceneObject pill)
    {
        var group = pill.Get<AlphaGroup>()!;
        var body = pill.LayoutRect!;
        var word = animator.AddLayer("Word");
        // Fades from whatever alpha the pill has, so that hiding it halfway through its appearance
        // makes no jump.
        var hidden = word.AddState("Hidden", new AnimationClip("Hide", 0.14f)
            .MoveTo(() => group.Alpha, alpha => group.Alpha = alpha, 0));
        var shown = word.AddState("Shown", new AnimationClip("Show", 0.16f)
            .MoveTo(() => group.Alpha, alpha => group.Alpha = alpha, 1, end: 0.06f)
            .Move(scale => body.LocalScale = new Vector3(scale, scale, 1), 0.8f, 1, Ease.OutBack));
        // It shakes three times, then goes.
        var wrong = word.AddState("Wrong", new AnimationClip("Wrong", 0.5f)
            .Keys(alpha => group.Alpha = alpha, (0, 1), (0.4f, 1), (0.5f, 0))
            .Keys(x => body.AnchoredPosition = body.AnchoredPosition with { X = MiddleX + x },
                (0, 0), (0.04f, 16), (0.12f, -16), (0.2f, 16), (0.28f, -16), (0.36f, 16), (0.42f, 0)));
        hidden.To(shown).If("Visible");
        shown.To(hidden).IfNot("Visible");
        word.FromAnywhere(wrong).On("Incorrect");
        wrong.To(shown).If("Visible");
        // The clip has faded the pill to 0 by its end, so the change to Hidden isn't seen.
        wrong.To(hidden).AtEnd();
    }
}

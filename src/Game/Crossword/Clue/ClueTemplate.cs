using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Crossword;

/// The paper with the question, its category on the gable above it.
public sealed class ClueTemplate : Template
{
    const float Width = 1344, Height = 296;

    protected override SceneObject Build()
    {
        var (clue, next) = (Clue("Clue"), Clue("NextClue"));
        var leadIn = Label("", 40, "PuzzleCategory", name: "LeadIn").Sized(900, 56).At(Width / 2, 250).With<LeadInTextAnimation>();
        var category = Part("clue-category", text: " ").At(Width / 2, -9);
        var name = category.GetInChildren<Text>(includeInactive: true)!;
        name.Object.Fill(left: 20, top: 30, right: 20);
        var (back, forward) = (Part("clue-back").AsButton().At(73, 164), Part("clue-next").AsButton().At(Width - 73, 164));
        // Texts slide under the edges of the paper, not across the window.
        var window = Group("Window", clue, next).Fill(left: 160, right: 160, top: 53, bottom: 77).With<RectMask>();
        // While nothing can be pressed only the arrows fade: the new clue may be read at once.
        var arrows = Group("Arrows", back, forward).Fill().With<AlphaGroup>();
        var paper = Part("clue-panel").Holding(window, leadIn, category, arrows).With<AlphaGroup>(group => group.Alpha = 0);
        var group = paper.Get<AlphaGroup>()!;
        // The crossword ends above the gable.
        var border = Group("GridBorder").At(Width / 2, -88);
        var root = Group("Clue", paper, border).Sized(Width, Height);
        paper.Pin(Middle);

        root.Add<Animator>(animator =>
        {
            animator.AddShot("HideClue", new AnimationClip("HideClue", 0.1f).MoveTo(() => group.Alpha, alpha => group.Alpha = alpha, 0));
            animator.AddShot("ShowClue", new AnimationClip("ShowClue", 0.35f).MoveTo(() => group.Alpha, alpha => group.Alpha = alpha, 1));
            animator.AddShot("CompleteGame", new AnimationClip("CompleteGame", 0.35f).MoveTo(() => group.Alpha, alpha => group.Alpha = alpha, 0));
        });
        return root.With<ClueView>(view =>
        {
            (view.ActiveText, view.InactiveText) = (clue.Get<Text>()!, next.Get<Text>()!);
            (view.CategoryText, view.CategorySign) = (name, category.LayoutRect!);
            view.CategoryBackground = category.GetInChildren<Image>(includeInactive: true)!;
            view.LeadInText = leadIn.Get<LeadInTextAnimation>()!;
            (view.LeftButton, view.RightButton) = (back.Get<TarvoButton>()!, forward.Get<TarvoButton>()!);
            (view.BottomGameGridBorderTransform, view.Animator) = (border.Transform, root.Get<Animator>()!);
            view.Group = arrows.Get<AlphaGroup>()!;
        });
    }

    static SceneObject Clue(string name)
    {
        var clue = Label("", 58, weight: 700, name: name).Sized(1000, 166).Pin(Middle).With<AlphaGroup>();
        var text = clue.Get<Text>()!;
        // The rare clue that would need a third line gets smaller letters: below it stands the lead-in.
        (text.Balanced, text.AutoSize, text.MinSize, text.LineSpacing) = (true, true, 44, 0.91f);
        return clue;
    }
}

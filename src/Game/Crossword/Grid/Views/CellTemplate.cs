using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Crossword;

/// A window of the crossword: dark while nobody knows its letter, lit for good once somebody does.
public abstract class CellTemplate : Template
{
    public const float Side = 150;

    /// Below the sparks that fly over the crossword.
    public const int RestingOrder = -1;

    protected const float Shake = 0.5f;

    const float Appear = 0.3f, Light = 0.25f, Swell = 1.12f, Failed = 0.1f;

    /// The pictures of which one at a time is shown.
    protected sealed record Faces(SceneObject Body, IReadOnlyDictionary<string, SceneObject> Parts, Tint Letter)
    {
        public void Show(string name, LevelThemeColor letterColor = LevelThemeColor.UnselectedLetter)
        {
            foreach (var (part, face) in Parts) face.SetActive(part == name);
            Letter.Key = letterColor;
        }
    }

    protected override SceneObject Build()
    {
        var names = FaceNames;
        var parts = names.Select(name => Part(name, called: name).Hidden()).ToArray();
        var letter = Label("", 90.7f, "UnselectedLetter", name: "Letter").Sized(Side, Side);
        var offer = Part("cell-reveal", called: "Offer").Hidden();
        var body = Group("Body", [.. parts, offer, letter]).Sized(Side, Side).With<AlphaGroup>();
        // Among the popups, so that a cell can be lifted above them.
        var root = Group("Cell", body).Sized(Side, Side)
            .With<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayerIds.Modals, RestingOrder))
            .With<BoxCollider>(collider => collider.Size = new Vector2(Side));
        var faces = new Faces(body, names.Zip(parts).ToDictionary(), letter.Get<Tint>()!);
        root.Add<Animator>(animator => Animate(animator, faces));
        var view = AddView(root);
        (view.Letter, view.Offer) = (letter.Get<Text>()!, offer);
        return root;
    }

    protected abstract string[] FaceNames { get; }

    protected abstract BaseLetterView AddView(SceneObject root);

    /// The states of the window's light, beside coming and going.
    protected abstract void AnimateLight(AnimatorLayer light, Faces faces);

    protected static AnimationClip Lighting(Faces faces) =>
        new AnimationClip("Light", Light).Follow(
            scale => faces.Body.Transform.LocalScale = new Vector3(scale, scale, 1),
            AnimationCurve.EaseInOut((0, 1), (Light * 0.4f, Swell), (Light, 1)));

    void Animate(Animator animator, Faces faces)
    {
        var body = faces.Body.Transform;
        var group = faces.Body.Get<AlphaGroup>()!;

        var presence = animator.AddLayer("Presence");
        var hidden = presence.AddState("Hidden", new AnimationClip("Hide", 0.2f)
            .MoveTo(() => group.Alpha, alpha => group.Alpha = alpha, 0));
        var shown = presence.AddState("Shown", new AnimationClip("Show", Appear)
            .Move(alpha => group.Alpha = alpha, 0, 1)
            .Move(y => body.LocalPosition = new Vector3(body.LocalPosition.X, y, 0), 60, 0, Ease.OutBack));
        hidden.To(shown).If("Visible");
        shown.To(hidden).IfNot("Visible");

        AnimateLight(animator.AddLayer("Light"), faces);

        // The level waits only for this: its sound comes as the shaking starts, and the next letter may come during it.
        animator.AddShot("Failed", new AnimationClip("Failed", Failed));
        animator.AddShot("Shake", new AnimationClip("Shake", Shake)
            .Follow(x => body.LocalPosition = new Vector3(x, body.LocalPosition.Y, 0),
                AnimationCurve.EaseInOut((0, 0), (0.05f, 12), (0.15f, -12), (0.25f, 12), (0.35f, -8), (0.5f, 0))));
    }
}

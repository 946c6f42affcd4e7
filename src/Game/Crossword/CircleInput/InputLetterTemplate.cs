/*
 * Builds the scene of one letter: a body with disc, character and star that the clips move, and
 * beside it a hit box that they leave alone. Shaking or shrinking the body thus doesn't change
 * where the finger can press. Animate names the shots and the switch by the strings that
 * InputLetter uses, so both have to be changed together.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Crossword.CircleInput;

/// A letter on the lantern's paper, with the disc that appears below a chosen one.
public sealed class InputLetterTemplate(float fontSize, float discSize, float hitBoxSize) : Template
{
    const float Appear = 0.25f, Choose = 0.16f, Leave = 0.12f, Swell = 1.1f;

    protected override SceneObject Build()
    {
        var disc = Part("letter-disc", discSize, discSize, called: "Disc").With<AlphaGroup>();
        var letter = Label("", fontSize, "InputUnselectedLetter", name: "Letter").Sized(discSize * 1.2f, discSize * 1.2f);
        var star = Icon("star", discSize, "Star").Hidden();
        var body = Group("Body", disc, letter, star).Sized(discSize, discSize).With<AlphaGroup>();
        var hitBox = Group("HitBox").Sized(hitBoxSize, hitBoxSize).With<HitArea>().With<PointerTrigger>();
        return Group("InputLetter", body, hitBox).Sized(discSize, discSize)
            .With<Animator>(animator => Animate(animator, body, disc, letter, star))
            .With<InputLetter>(it => (it.DisplayLetter, it.LetterSelectionHighlight, it.HitBox) =
                (letter.Get<Text>()!, disc.GetInChildren<Image>(includeInactive: true)!, hitBox.Get<PointerTrigger>()!));
    }

    static void Animate(Animator animator, SceneObject body, SceneObject disc, SceneObject letter, SceneObject star)
    {
        // Two alphas: one fades the whole body, the other the disc alone.
        var (shown, light) = (body.Get<AlphaGroup>()!, disc.Get<AlphaGroup>()!);
        animator.AddShot("Appear", new AnimationClip("Appear", Appear)
            .Move(alpha => shown.Alpha = alpha, 0, 1, end: 0.1f)
            .Move(Scale(body), 0.6f, 1, Ease.OutBack));
        // Select starts from fixed values, Deselect from the present ones, so that a disc let go
        // while it still grows doesn't jump.
        animator.AddSwitch("Selected",
            new AnimationClip("Select", Choose)
                .Move(alpha => light.Alpha = alpha, 0, 1, end: 0.05f)
                .Move(Scale(disc), 0.6f, 1, Ease.OutBack)
                .Keys(Scale(letter), (0, 1), (Choose * 0.5f, Swell), (Choose, 1, Ease.InOutQuad)),
            new AnimationClip("Deselect", Leave)
                .MoveTo(() => light.Alpha, alpha => light.Alpha = alpha, 0)
                .MoveTo(() => disc.Transform.LocalScale.X, Scale(disc), 0.8f));
        // Lasts BecomeStarSeconds, because FlyLettersToTargetAsync waits that long before it calls
        // BecomeStar.
        animator.AddShot("RevealFakeLetter", new AnimationClip("Reveal", InputLetter.BecomeStarSeconds)
            .Move(alpha => light.Alpha = alpha, 0, 1, end: 0.1f)
            .Keys(Scale(body), (0, 1), (0.2f, Swell), (InputLetter.BecomeStarSeconds, 1, Ease.InOutQuad)));
        // The shake is over at 0.34 seconds, when the shrinking begins; the fading follows at 0.4.
        // It moves the body inside its root, so the letter's place on the circle stays.
        animator.AddShot("RemoveLetter", new AnimationClip("Remove", InputLetter.RemoveSeconds)
            .Keys(x => body.Transform.LocalPosition = new Vector3(x, 0, 0), (0, 0), (0.06f, 12), (0.16f, -12), (0.26f, 10), (0.34f, 0))
            .Move(alpha => shown.Alpha = alpha, 1, 0, Ease.InQuad, start: 0.4f)
            .Move(Scale(body), 1, 0.5f, Ease.InBack, start: 0.34f));
        // The star is built hidden and must be switched on before it can be seen growing. Disc and
        // character are gone by 0.25 seconds.
        animator.AddShot("BecomeStar", new AnimationClip("BecomeStar", InputLetter.BecomeStarSeconds)
            .At(0, () => star.SetActive(true))
            .Move(Scale(star), 0, 1, Ease.OutBack)
            .Move(Scale(letter), 1, 0, end: 0.2f)
            .Move(Scale(disc), 1, 0, end: 0.25f));
    }

    static Action<float> Scale(SceneObject target) => scale => target.Transform.LocalScale = new Vector3(scale, scale, 1);
}

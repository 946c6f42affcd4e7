/*
 * Builds the jackpot word from the layers of one ready part and gives it a single clip that
 * reveals the plate, the label and the lightning in turn.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// A marble plate that rolls out of its ring; then lightning strikes its end.
public sealed class JackpotWordTemplate : Template
{
    const float RollSeconds = 0.35f, LightningSeconds = 0.55f;

    protected override SceneObject Build()
    {
        var word = Part("jackpot-word", text: TextSet.MarbixLabel);
        var (plate, lightning, label) = (Layer("jackpot-label"), Layer("jackpot-lightning"), Layer("Label"));
        // The ring takes up the plate's left end.
        label.LayoutRect!.SetAnchoredPositionX(50);
        // Only the share set by FillAmount is drawn, so the clip can unroll the plate.
        var marble = plate.Get<Image>()!;
        (marble.Type, marble.FillMethod) = (ImageType.Filled, FillMethod.Horizontal);
        // The label fades in from 0.175 to 0.35 seconds; the lightning flashes up within the last
        // 0.01 of them and is gone at 0.9.
        SummaryParts.Appearing<SimpleAnimation>(word, new AnimationClip("Show", RollSeconds + LightningSeconds)
            .Move(SummaryParts.FadeOf(word), 0, 1, end: RollSeconds / 2)
            .Move(part => marble.FillAmount = part, 0, 1, end: RollSeconds)
            .Move(SummaryParts.FadeOf(label), 0, 1, start: RollSeconds / 2, end: RollSeconds)
            .Keys(SummaryParts.FadeOf(lightning), (RollSeconds - 0.01f, 0), (RollSeconds, 1), (RollSeconds + LightningSeconds, 0, Ease.InQuad)));
        return word;

        SceneObject Layer(string name) => word.Transform.Find(name)!.Object;
    }
}

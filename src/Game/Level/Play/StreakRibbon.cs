/*
 * Shows one banner at a time for a streak and builds the banners. StreakRibbonTemplate makes a
 * hidden item for each text and hands them in order to StreakRibbon, whose Show switches on the
 * item that matches the streak and switches off the others. Each item runs its own tweens.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// Praises a run of right words: one banner for each length, from two on.
public sealed class StreakRibbon : Component
{
    public const int MinStreakCountToShow = 2;

    public IReadOnlyList<StreakRibbonItem> Items { get; set; } = [];

    /// The text is on the banner already.
    public void Show(string text, int streak)
    {
        // The index stands for the length: a streak of 3 shows Items[1]. Lengths below 2 or beyond
        // the last item match nothing, which is how Hide works with 0.
        for (var i = 0; i < Items.Count; i++) Items[i].SetVisibilityState(i + MinStreakCountToShow == streak);
    }

    public void Hide() => Show("", 0);
}

public sealed class StreakRibbonItem : Component
{
    const float GrowSeconds = 0.3f;
    const float ShrinkSeconds = 0.35f;
    const float ShrinkAfter = 0.8f;

    public ParticleSystem? Particles { get; set; }

    /// Doesn't shrink away until it is hidden.
    public bool Stays { get; set; }

    /// <summary>
    /// Tweens are cancelled first, or a delayed shrink from an earlier showing would hit the new
    /// one. Growth starts at zero and takes 0.3 seconds; the shrink waits until 0.8.
    /// </summary>
    public void SetVisibilityState(bool visible)
    {
        Tweens.Cancel(Transform);
        Object.SetActive(visible);
        if (!visible) return;
        Transform.LocalScale = new Vector3(0, 0, Transform.LocalScale.Z);
        Particles?.Play();
        Tweens.Scale(Transform, Vector3.One, GrowSeconds).SetEase(Ease.OutBack);
        if (!Stays) Tweens.Scale(Transform, new Vector3(0, 0, 1), ShrinkSeconds).SetEase(Ease.InBack).SetDelay(ShrinkAfter);
    }
}

public sealed class StreakRibbonTemplate(bool stays = false, IReadOnlyList<string>? texts = null) : Template
{
    protected override SceneObject Build()
    {
        var items = (texts ?? [.. TextSet.StreakCountLabelsMap.Values])
            .Select(text => Part("ribbon", text: text).Pin(Middle).With<StreakRibbonItem>(item => item.Stays = stays).Hidden()).ToArray();
        return Group("StreakRibbon", items).With<StreakRibbon>(ribbon => ribbon.Items = [.. items.Select(item => item.Get<StreakRibbonItem>()!)]);
    }
}

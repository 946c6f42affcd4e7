/*
 * Applies changes to scene elements that may be missing, and holds a few small text helpers. The
 * alpha, active, text and image setters first ask Exists, which logs a warning with the stack
 * trace and answers false for a missing target, so the caller goes on without the change. The
 * parent and clip methods check for themselves and skip in silence.
 */
using KestovarWords.Collections;
using KestovarWords.Engine;

namespace KestovarWords;

public enum ETextProperty
{
    None = 0,
    Upper = 1,
    Lower = 2,
    Trim = 3,
}

/// Sets what may be missing: an element that isn't there is told to the log and stops nobody.
public static class Utility
{
    public static string GetNewGUID() => Guid.NewGuid().ToString();

    /// <summary>
    /// Applies the properties in the given order, each to the result of the one before: Trim, then
    /// Upper, turns " ab " into "AB".
    /// </summary>
    public static string StringProperty(string val, IEnumerable<ETextProperty>? textProperties) =>
        textProperties.AsNotNull().Aggregate(val, static (text, property) => property switch
        {
            ETextProperty.Upper => text.ToUpperInvariant(),
            ETextProperty.Lower => text.ToLowerInvariant(),
            ETextProperty.Trim => text.Trim(),
            _ => text,
        });

    public static string ReverseText(string source) => new([.. source.Reverse()]);

    public static void SetValue(AlphaGroup? group, float alpha)
    {
        if (Exists(group, nameof(SetValue))) group!.Alpha = alpha;
    }

    public static void SetValue(SceneObject? obj, bool active)
    {
        if (Exists(obj, nameof(SetValue))) obj!.SetActive(active);
    }

    /// <summary>
    /// A null value clears the text instead of leaving the old one.
    /// </summary>
    public static void SetValueText(Text? element, object? value)
    {
        if (Exists(element, nameof(SetValueText))) element!.Content = value?.ToString() ?? "";
    }

    public static void SetValueImage(Image? image, Sprite? sprite)
    {
        if (Exists(image, nameof(SetValueImage))) image!.Sprite = sprite;
    }

    public static void SetParent(Transform? transform, Transform? parent, bool isWorldPosition)
    {
        if (transform != null) transform.SetParent(parent, isWorldPosition);
    }

    public static void Play(ClipPlayer? animation, AnimationClip? clip)
    {
        if (animation != null && clip is not null) animation.Play(clip.Name);
    }

    static bool Exists(EngineObject? element, string operation)
    {
        if (element != null) return true;
        Log.Warning($"Utility::{operation} obj - NULL\n{Environment.StackTrace}");
        return false;
    }
}

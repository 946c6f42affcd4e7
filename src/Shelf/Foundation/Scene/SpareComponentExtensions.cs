using KestovarWords.Engine;

namespace KestovarWords;

/// Shows and hides what a component belongs to.
public static class SpareComponentExtensions
{
    public static void HideObject(this Component component) => component.Object.SetActive(false);

    public static void ShowObject(this Component component) => component.Object.SetActive(true);
}

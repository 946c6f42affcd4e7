using System.Numerics;
using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// The house of a whole screen: it reaches from below the top bar to the ground, however tall the window is.
public static class HouseFront
{
    public const float Width = 1220;

    const float Eaves = 440, Ground = 90;

    /// The hill lies before the foot of the wall and whatever hangs on it.
    public static (SceneObject Front, SceneObject Hill) Build(string icon)
    {
        var front = Part("front", Width, called: "Front").Holding(Icon(icon, 164).Pin(Top, down: -128));
        var rect = front.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax) = (Bottom, Top);
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(-Width / 2, Ground), new Vector2(Width / 2, -Eaves));
        return (front, Picture("house-hill").Pin(Bottom, down: 380 - 121).With<SpansWindow>(it => it.MinWidth = 2600));
    }
}

using System.Globalization;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.App;

/// Settles what holds for the whole program before anything else of the game is made.
public sealed class LorvaneInterfaceImpl : LorvaneInterface
{
    const int FramesPerSecond = 60;

    protected override void OnCreate()
    {
        base.OnCreate();
        Application.TargetFrameRate = FramesPerSecond;
        // Numbers read the same in every country.
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        JsonFloatExporterOverride.Register();
    }
}

using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Two devices can't play as one player: the one that was there first ends.
public static class SessionEnd
{
    public static async Task TellAndQuitAsync(IPopupsManager popupsManager)
    {
        await popupsManager
            .OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(ModalsPresets.SessionKilledModalSetup)
            .AsOverlay()
            .AsUnasked()
            .WaitForCloseCompleteAsync();
        Application.Quit();
        // Whoever waits for the call must not go on while the program ends.
        await Frames.RealSeconds(1);
    }
}

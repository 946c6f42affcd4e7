using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Two devices can't play as one player: the one that was there first ends.
public sealed class SessionEnd(IPopupsManager popupsManager, IUILayout layout)
{
    Task? _end;

    /// However many calls hear of it, the player is told once.
    public Task TellAndQuitAsync() => _end is { IsCompleted: false } ? _end : _end = EndAsync();

    async Task EndAsync()
    {
        // Whoever waits for a call may have covered the screen, and waits in vain now.
        layout.ProcessingPlaceholder.Object.SetActive(false);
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

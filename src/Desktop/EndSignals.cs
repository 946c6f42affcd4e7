using System.Runtime.InteropServices;
using KestovarWords.Engine;

namespace KestovarWords.Desktop;

/// Ends the program in order when the system or a terminal asks for it, from the program's first moment to its last.
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration _terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    readonly PosixSignalRegistration _interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);

    public void Dispose()
    {
        _terminate.Dispose();
        _interrupt.Dispose();
    }

    static void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        if (GameLoop.Current is { } loop) loop.RequestQuit();
        // Nothing is open that would have to be closed.
        else Environment.Exit(0);
    }
}

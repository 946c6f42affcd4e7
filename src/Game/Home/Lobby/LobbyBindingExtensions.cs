using KestovarWords.Engine;
using KestovarWords.Home;

namespace KestovarWords;

public static class LobbyBindingExtensions
{
    /// Gives a feature its button in the lobby.
    public static void BindLobbyButton<T>(this Container container) where T : LobbyButton =>
        container.Bind<LobbyButton, T>().Also<IDisposable>().Single();
}

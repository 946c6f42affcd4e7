using KestovarWords.Framework;

namespace KestovarWords.Net;

public interface IOpenPageCommand
{
    /// False when there is no page to see. The player has been told why.
    Task<bool> ExecuteAsync(string address);
}

/// Opens a page in the player's browser.
public sealed class OpenPageCommand(IApplicationSupport application, IConnectionListener connection, IPopupsManager popupsManager) : IOpenPageCommand
{
    public async Task<bool> ExecuteAsync(string address)
    {
        if (Url.IsOnServer(address) && !connection.IsServerAvailable) Explain(ModalsPresets.ConnectionErrorModalSetup.Data);
        else if (await application.OpenUrl(address)) return true;
        else Explain(new InfoModalData(TextSet.NoBrowser, string.Format(TextSet.NoBrowserDescription, Url.Page(address))) { Icon = "warning" });
        return false;
    }

    void Explain(InfoModalData message) => popupsManager.Open<IInformationPopupController, InfoModalData>(message).AsOverlay();
}

namespace KestovarWords.Framework;

/// Hears which popups lie open.
public interface IPopupsObserver
{
    void AddOpenedPopup(string popupName);
    void RemoveOpenedPopup(string popupName);
}

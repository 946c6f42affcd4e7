/*
 * Adds small helpers to three views, each passing straight through to one of the view's own
 * controls, so the state stays in that control and none is kept here.
 */
using KestovarWords.Accounts;
using KestovarWords.Framework;
using KestovarWords.Settings;

namespace KestovarWords;

/// What the game's views could be asked besides.
public static class SpareViews
{
    public static void SetLabelText(this SettingsAccountToggle toggle, string text) => toggle.TarvoButton.SetText(text);

    public static int GetSelectedDropdownIndex(this ContactUsView view) => view.Categories.Value;

    extension(ConnectPopupView popup)
    {
        public bool IsDontShowToggleVisible
        {
            get => popup.DontShowToggle.Object.ActiveSelf;
            set => popup.DontShowToggle.Object.SetActive(value);
        }
    }
}

using KestovarWords.Accounts;
using KestovarWords.Engine;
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

    /// For a view that was fetched: a binding may give none, or one that was destroyed with its scene.
    public static void CheckIsViewValid<TView>(this IGetViewCommand _, TView? view, string? instanceId = null) where TView : class, IView
    {
        if (view is null or EngineObject { IsDestroyed: true })
            throw new InvalidOperationException(
                $"Null instance of game view. Check binding settings. View: {typeof(TView).Name}{(instanceId is null ? "" : $", InstanceId: {instanceId}")}");
    }
}

/*
 * Holds up the start of the game until a new player has agreed. ProcessPolicyInvokeAsync asks for
 * the fitting links, waits for them only briefly, shows the view and then waits for _agreed, which
 * a press of the confirm button completes through Agree.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Settings;

namespace KestovarWords.App;

public interface IPolicyViewController : IController
{
    /// Done when the player has agreed.
    Task ProcessPolicyInvokeAsync();
}

/// Asks new players for their agreement before anything else happens.
public sealed class PolicyViewController : BaseController, IPolicyViewController
{
    /// The general pages are right for most; nobody waits longer to begin.
    const float PatienceForCountry = 1;

    readonly IGetGDPRLinksCommand _getGdprLinksCommand;
    readonly IConnectionListener _connectionListener;
    readonly INetworkCommandExecutionStrategyBuilder _strategyBuilder;
    readonly IPolicyScreenView _view;
    /// <summary>
    /// Completes once and can't be reset, so one controller serves for one agreement.
    /// </summary>
    readonly TaskCompletionSource _agreed = new();

    public PolicyViewController(
        IOpenPageCommand openPage,
        IGetGDPRLinksCommand getGdprLinksCommand,
        IConnectionListener connectionListener,
        INetworkCommandExecutionStrategyBuilder strategyBuilder,
        IPolicyScreenView view)
    {
        (_getGdprLinksCommand, _connectionListener, _strategyBuilder, _view) = (getGdprLinksCommand, connectionListener, strategyBuilder, view);
        Listen(() => view.TermsClick += OpenTerms, () => view.TermsClick -= OpenTerms);
        Listen(() => view.PrivacyClick += OpenPrivacy, () => view.PrivacyClick -= OpenPrivacy);
        Listen(() => view.ConfirmClick += Agree, () => view.ConfirmClick -= Agree);

        // The address is read at the press, not kept from construction, when FindCountryAsync
        // hasn't run yet.
        void OpenTerms() => openPage.ExecuteAsync(getGdprLinksCommand.TermsOfServiceUrl).AvoidUnobserved();
        void OpenPrivacy() => openPage.ExecuteAsync(getGdprLinksCommand.PrivacyPolicyUrl).AvoidUnobserved();
    }

    public async Task ProcessPolicyInvokeAsync()
    {
        var country = FindCountryAsync();
        country.AvoidUnobserved();
        // WhenAny doesn't rethrow, so a failed search lets the screen come up just as a slow one
        // does. The search isn't cancelled and may end while the screen is showing.
        await Task.WhenAny(country, Frames.RealSeconds(PatienceForCountry));
        _view.Initialize();
        await _view.Show();
        await _agreed.Task;
    }

    /// The server tells it to anybody, but only once it is known to be there.
    async Task FindCountryAsync()
    {
        if (_getGdprLinksCommand.IsLinksValid) return;
        await _connectionListener.ForceCheckConnection();
        await _getGdprLinksCommand.ExecuteAsync(_strategyBuilder);
    }

    void Agree()
    {
        // TrySetResult is true only the first time, so a second press starts no second fade. The
        // caller goes on at once, while the view is still fading out.
        if (_agreed.TrySetResult()) _view.Hide().AvoidUnobserved();
    }
}

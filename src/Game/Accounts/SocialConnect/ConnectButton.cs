/*
 * Puts a button in the lobby that connects a Facebook account. Whether it is shown and which
 * reward it names are asked of ISocialConnectController at each read, so a change of the offers or
 * of the Facebook login needs only a Refresh. A press starts the connection and returns at once.
 */
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Accounts;

/// Connects an account. It names the reward, leaves its place to offers, and goes when there is nothing more to get.
public sealed class ConnectButton : LobbyButton
{
    readonly ISocialConnectController _socialConnect;
    readonly IExternalLoginController _externalLogin;
    readonly IGameStatesController _gameStates;
    readonly ILTOPlayerRepository _offers;

    public override int Place => 50;
    public override string Icon => "friends";
    public override string Label => "Connect";
    public override bool IsShown => _socialConnect.IsLobbyButtonShowCondition && !_offers.HasActiveOffer;
    /// <summary>
    /// "$2.5K" becomes "+$2.5K". A text without a dollar sign stays as it is, and null gives no
    /// tag.
    /// </summary>
    public override string? Tag => _socialConnect.GetFBLoginRewardString()?.Replace("$", "+$");

    public ConnectButton(
        IMessageBus messageBus,
        ISocialConnectController socialConnect,
        IExternalLoginController externalLogin,
        IGameStatesController gameStates,
        ILTOPlayerRepository offers)
    {
        (_socialConnect, _externalLogin, _gameStates, _offers) = (socialConnect, externalLogin, gameStates, offers);
        Listen(() => offers.ActiveOffersChanged += Refresh, () => offers.ActiveOffersChanged -= Refresh);
        Listen<LoginStateChangeMessage>(messageBus, OnLoginStateChanged);
    }

    public override GameState? Press()
    {
        // Not awaited, so the state changes later, from ConnectAsync, and only when the result
        // asks for a restart.
        ConnectAsync().AvoidUnobserved();
        return null;
    }

    void OnLoginStateChanged(LoginStateChangeMessage message)
    {
        if (message.Platform == LoginType.Facebook) Refresh();
    }

    async Task ConnectAsync()
    {
        if (await _externalLogin.ConnectFacebookAsync() == ConnectResult.SuccessAndRestart)
            _gameStates.ForceNextState(GameStateResult.SwitchTo(GameState.Restart));
    }
}

/*
 * Keeps the lobby's Facebook button in step with the player's situation. Show works out the
 * button's visibility and reward text from scratch, and runs when the lobby is shown, when the
 * active offers change and when a Facebook login state changes. A click starts the connection and,
 * if the result asks for it, sends the game into the Restart state.
 */
using KestovarWords.App;
using KestovarWords.App.SignIn;
using KestovarWords.Economy;
using KestovarWords.Framework;

namespace KestovarWords.Home;

/// The lobby's button for connecting an account. It names the reward, leaves its place to offers, and goes when there is nothing more to get.
public sealed class ConnectButtonController : BaseController
{
    readonly ISocialConnectController _socialConnect;
    readonly IExternalLoginController _externalLogin;
    readonly IGameStatesController _gameStates;
    readonly ILobbyView _lobby;
    readonly ILTOPlayerRepository _offers;

    public ConnectButtonController(
        IMessageBus messageBus,
        ISocialConnectController socialConnect,
        IExternalLoginController externalLogin,
        IGameStatesController gameStates,
        ILTOPlayerRepository offers,
        IGetViewCommand getViewCommand)
    {
        // Assigned ahead of the other fields because the subscription on the next line reads it.
        _offers = offers;
        Listen(() => _offers.ActiveOffersChanged += Show, () => _offers.ActiveOffersChanged -= Show);
        (_socialConnect, _externalLogin, _gameStates, _lobby) = (socialConnect, externalLogin, gameStates, getViewCommand.Execute<ILobbyView>());
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);
        Listen<LoginStateChangeMessage>(messageBus, OnLoginStateChanged);
        Listen(() => _lobby.FacebookLoginClickEvent += OnClick, () => _lobby.FacebookLoginClickEvent -= OnClick);
    }

    void OnLobbyShown(LobbyShownMessage message) => Show();

    void OnLoginStateChanged(LoginStateChangeMessage message)
    {
        if (message.Platform == LoginType.Facebook) Show();
    }

    void Show()
    {
        var reward = _socialConnect.GetFBLoginRewardString();
        // An active offer turns the button off even when the connect condition holds. A reward
        // with a dollar sign gets a plus, so "$5" becomes "+$5"; other text and null pass
        // unchanged.
        _lobby.SetFacebookLoginButtonState(_socialConnect.IsLobbyButtonShowCondition && !_offers.HasActiveOffer, reward?.Contains('$') == true ? "+" + reward : reward);
    }

    void OnClick() => ConnectAsync().AvoidUnobserved();

    async Task ConnectAsync()
    {
        // Only SuccessAndRestart changes the game state; after another result the player stays in
        // the lobby.
        if (await _externalLogin.ConnectFacebookAsync() == ConnectResult.SuccessAndRestart)
            _gameStates.ForceNextState(GameStateResult.SwitchTo(GameState.Restart));
    }
}

/*
 * Connects and disconnects external accounts for the player, with Facebook as the public way in.
 * ConnectAsync signs in at the platform, then at the server; if the account already belongs to
 * another player, WhichProgress settles which progress lives on and the server is called again
 * with the answer. It ends by restoring the database or paying the first reward, and posts the new
 * state on the message bus. ServerLogin stores the accounts from a successful reply before it
 * returns, and the later steps read that list. The controller may die during a wait, so
 * IsControllerDead is checked after the server calls and the question.
 */
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;

namespace KestovarWords.Accounts;

/// What came of connecting an account.
public enum ConnectResult
{
    None = 0,
    Success = 1,

    /// The player has become another one: the game must start anew.
    SuccessAndRestart = 2,
}

public interface IExternalLoginController : IController
{
    bool IsFacebookConnected { get; }
    bool GetAccountConnectionState(ExternalAccountType type);
    Task<ConnectResult> ConnectFacebookAsync();
    Task DisconnectFacebookAsync();
}

public sealed class LoginStateChangeMessage(LoginType platform, bool isLoggedIn) : Message
{
    public LoginType Platform { get; } = platform;
    public bool IsLoggedIn { get; } = isLoggedIn;
}

/// Binds the player to accounts, and lets go of them.
public sealed class ExternalLoginController(
    IMessageBus messageBus,
    IConnectionListener connectionListener,
    ServerLogin serverLogin,
    IDatabaseLoader databaseLoader,
    ILoginService loginService,
    IPopupsManager popupsManager,
    WhichProgress whichProgress,
    ISocialConnectUserRepository socialConnectUserRepository,
    IUserDataRepository userData,
    IPayFirstAccountCommand payFirstAccount,
    IYieldSyncService yieldSyncService,
    IShowMoneyRewardAnimationCommand showMoneyRewardAnimation) : BaseController, IExternalLoginController
{
    public bool IsFacebookConnected => GetAccountConnectionState(ExternalAccountType.Facebook);

    public bool GetAccountConnectionState(ExternalAccountType type) => FindAccount(type) is not null;

    public Task<ConnectResult> ConnectFacebookAsync() => ConnectAsync(LoginType.Facebook);

    public Task DisconnectFacebookAsync() => DisconnectAsync(LoginType.Facebook);

    async Task<ConnectResult> ConnectAsync(LoginType type)
    {
        // Both halves must agree: a platform session alone, such as one kept from an earlier run,
        // isn't enough without an account in the stored list, and still goes to the server to be
        // bound.
        if (loginService.IsLoggedIn(type) && GetAccountConnectionState(type.ToAccountType())) return ConnectResult.Success;
        if (!await IsOnlineAsync()) return ConnectResult.None;
        if (await SignInAsync(type) is not { } login || IsControllerDead) return ConnectResult.None;

        // The first call makes no choice, so a conflict comes back as
        // ExternalAccountAlreadyExists. Only then can the choice change, and mustRestart reads it
        // later.
        var choice = ExternalAccountResolveType.None;
        var reply = await serverLogin.ConnectAsync(login, choice).WithFastCancellationSafe(DisposeToken);
        if (IsControllerDead) return ConnectResult.None;
        if (reply is { AuthorizationResult: AuthorizationResultType.ExternalAccountAlreadyExists })
        {
            choice = await whichProgress.AskAsync(reply.GameData, canClose: true).WithFastCancellationSafe(DisposeToken);
            if (IsControllerDead) return ConnectResult.None;
            // None leaves everything as it is: no second call is made, and the null reply leads to
            // the sign-out below.
            reply = choice == ExternalAccountResolveType.None ? null : await serverLogin.ConnectAsync(login, choice).WithFastCancellationSafe(DisposeToken);
            if (IsControllerDead) return ConnectResult.None;
        }
        // A null reply matches neither pattern and ends here too, so reply is never null past this
        // block. Signing out undoes the platform sign-in from above.
        if (reply is not ({ IsLoggedIn: true } or { AuthorizationResult: AuthorizationResultType.ClientNotSupported or AuthorizationResultType.RegionChanged }))
        {
            loginService.LogOut(type);
            return ConnectResult.None;
        }

        var mustRestart = choice == ExternalAccountResolveType.TakeOld;
        // TakeOld restores and pays nothing. Otherwise Execute pays only if an account is stored
        // and the reward is still unclaimed, so it has to come after the server call that stores
        // the account.
        if (mustRestart) await RestoreDatabaseAsync();
        else if (payFirstAccount.Execute(reply.FirstLoginReward))
        {
            // The player may go on at another device at once: that is what accounts are for.
            yieldSyncService.SyncAsync(default).AvoidUnobserved();
            // Neither task is awaited, so the message and the result go out while both may still
            // run. The animation is tied to this controller by its token, the sync is not.
            showMoneyRewardAnimation.ExecuteAsync(DisposeToken).AvoidUnobserved();
        }
        TellState(type);
        return mustRestart ? ConnectResult.SuccessAndRestart : ConnectResult.Success;
    }

    async Task DisconnectAsync(LoginType type)
    {
        if (!await IsOnlineAsync()) return;
        // The platform session ends before the server is asked and stays ended if the server
        // refuses; the stored account goes only on success.
        loginService.LogOut(type);
        if (FindAccount(type.ToAccountType()) is not { } account) return;
        var reply = await serverLogin.DisconnectAsync(account);
        if (reply is null || IsControllerDead) return;
        if (reply.Result != LogoutExternalResult.Success)
        {
            popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data);
            return;
        }
        // The server's list replaces the whole stored one. The bridge is closed before TellState
        // reads the list back.
        using (var bridge = socialConnectUserRepository.GetUpdateBridge()) bridge.Data.ConnectedExternalAccounts = reply.PlayerData.ExternalAccounts;
        userData.Name = reply.PlayerData.Name;
        TellState(type);
    }

    async Task<bool> IsOnlineAsync()
    {
        if (connectionListener.IsConnected && connectionListener.IsServerAvailable) return true;
        await popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.ConnectionErrorModalSetup.Data).WaitForCloseCompleteAsync();
        return false;
    }

    async Task<LoginData?> SignInAsync(LoginType type)
    {
        var result = await loginService.LoginAsync(type).WithFastCancellationSafe(DisposeToken);
        // Only Failed opens a popup, and it isn't awaited; a cancelled sign-in ends without a
        // message.
        if (result?.Status == SignInResult.Failed)
            popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data).AsOverlay();
        return result?.Data;
    }

    async Task RestoreDatabaseAsync()
    {
        // Waits until the player has closed the notice, so ConnectAsync reports the restart only
        // after that.
        if (databaseLoader.RestoreGameDatabase())
            await popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.DataRestoredModalSetup.Data).AsOverlay().WaitForCloseCompleteAsync();
    }

    void TellState(LoginType type) => messageBus.Post(new LoginStateChangeMessage(type, GetAccountConnectionState(type.ToAccountType())));

    /// <summary>
    /// No stored list, or no account of this type in it, gives null, which counts as not connected.
    /// </summary>
    PlayerExternalAccountDTO? FindAccount(ExternalAccountType type) =>
        socialConnectUserRepository.ConnectedExternalAccounts?.FirstOrDefault(account => account.Type == type);
}

using KestovarWords.Accounts;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.App;

public interface IGameFlowController : IController
{
    /// Lasts as long as the game is played.
    Task PlayAsync(GameSyncDTO data);
}

/// Owns what runs beside the screens for as long as the game is played, in the order in which it is made.
public sealed class GameFlowController : BaseController, IGameFlowController
{
    readonly ICreateControllerCommand _createControllerCommand;
    readonly IShowOverlayCommand _showOverlayCommand;
    readonly ISeasonLook _seasonLook;
    readonly IGameFlowStateController _playFlowController;
    readonly IGameDataController _gameDataController;
    readonly ITopBarController _topBarController;
    readonly IDeliverPurchaseCommand _deliverPurchase;
    readonly IPayFirstAccountCommand _payFirstAccount;

    public GameFlowController(
        ICreateControllerCommand createControllerCommand,
        IShowOverlayCommand showOverlayCommand,
        ISeasonLook seasonLook,
        IDeliverPurchaseCommand deliverPurchase,
        IPayFirstAccountCommand payFirstAccount)
    {
        (_createControllerCommand, _showOverlayCommand, _seasonLook) = (createControllerCommand, showOverlayCommand, seasonLook);
        (_deliverPurchase, _payFirstAccount) = (deliverPurchase, payFirstAccount);
        _playFlowController = Own<IGameFlowStateController>();
        _gameDataController = Own<IGameDataController>();
        _topBarController = Own<ITopBarController>();
        Own<IMasteryChallengeController>();
        Own<IDailyChallengeController>();
        Own<IDailyBonusController>();
        Own<ILocalNotificationController>();
        Own<IPurchaseManager>();
        Own<ILTOController>();
        Own<VillagePost>();
        Own<AdvertisementInitializer>();
        // In the lobby it comes after all of their news.
        Own<SeasonCompletePrompt>();
    }

    public async Task PlayAsync(GameSyncDTO data)
    {
        using (_showOverlayCommand.ExecuteModal())
        {
            await _gameDataController.SetDataAsync(data);
            // After the server's copy of the purse, or that would take away what the last game owed.
            _deliverPurchase.ExecuteLeftovers();
            _payFirstAccount.Execute();
            _topBarController.UpdateCoins();
            _seasonLook.Wear();
        }
        if (!IsControllerDead) await _playFlowController.PlayAsync();
    }

    T Own<T>() where T : IController
    {
        var controller = _createControllerCommand.Execute<T>();
        AddChild(controller);
        return controller;
    }
}

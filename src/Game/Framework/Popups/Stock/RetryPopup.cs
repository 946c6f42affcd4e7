/*
 * Lets the player try again or leave the game, and gives that choice back as a bool. The view only
 * reports which button was pressed; the controller turns retry into true, and quit into false
 * followed by a call to quit the application.
 */
using KestovarWords.Ui;

namespace KestovarWords.Framework;

public interface IRetryPopupController : IPopupController;

public interface IRetryPopupView : IView
{
    event Action? QuitClickEvent;
    event Action? RetryClickEvent;
    void SetData(InfoModalData data);
}

/// Something has to be tried again before the game can go on; or the player leaves.
public sealed class RetryPopupController : BasePopupControllerWithResult<IRetryPopupView, bool>, IRetryPopupController
{
    readonly IApplicationSupport _applicationSupport;
    readonly InfoModalData _data;

    public override string PopupName => "Retry Popup";

    public RetryPopupController(IApplicationSupport applicationSupport, IRetryPopupView view, InfoModalData data) : base(view)
    {
        (_applicationSupport, _data) = (applicationSupport, data);
        Listen(() => PopupView.QuitClickEvent += OnQuitClickEvent, () => PopupView.QuitClickEvent -= OnQuitClickEvent);
        Listen(() => PopupView.RetryClickEvent += OnRetryClickEvent, () => PopupView.RetryClickEvent -= OnRetryClickEvent);
    }

    protected override Task OnOpenStart()
    {
        PopupView.SetData(_data);
        return Task.CompletedTask;
    }

    void OnRetryClickEvent() => Close(true);

    void OnQuitClickEvent()
    {
        // Comes first, so that the popup is asked to close with its answer before the application
        // is told to quit.
        Close(false);
        _applicationSupport.Quit();
    }
}

public sealed class RetryPopupView : PopupView, IRetryPopupView
{
    public event Action? QuitClickEvent;
    public event Action? RetryClickEvent;

    public MessagePaper Paper { get; set; } = null!;
    public TarvoButton RetryButton { get; set; } = null!;
    public TarvoButton QuitButton { get; set; } = null!;

    /// <summary>
    /// Hands over three strings instead of the whole record, so a Picture in the data has no
    /// effect: the layout with a picture keeps room for one large answer, while this popup has two
    /// side by side.
    /// </summary>
    public void SetData(InfoModalData data) => Paper.Write(data.Title, data.Description, data.Icon);

    protected override void OnCreate()
    {
        RetryButton.SetAction(() => RetryClickEvent?.Invoke());
        QuitButton.SetAction(() => QuitClickEvent?.Invoke());
    }
}

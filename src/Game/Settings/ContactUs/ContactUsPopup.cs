/*
 * Shows a form for writing to the support and sends the email and message through ISupportDesk.
 * The template builds the scene and hands its parts to the view, which turns typing and clicks
 * into events. The controller keeps the latest text from those events and does the sending. Input
 * is checked in the view alone: the send button is enabled only for a well-formed email and a
 * message that isn't blank. After a failed attempt the form stays open with its text, and after a
 * successful one it closes.
 */
using System.Text.RegularExpressions;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Settings;

public interface IContactUsPopupController : IPopupController;

public interface IContactUsView : IView
{
    /// <summary>
    /// Carries the whole text and not just the change, because the controller stores it as it
    /// comes. The same holds for the message.
    /// </summary>
    event Action<string>? EmailChangedEvent;
    event Action<string>? MessageChangedEvent;
    event Action? SendClickEvent;
    event Action? CloseClickEvent;

    void SetCategories(IReadOnlyList<string> categories);
}

/// Lets the player write to the support. What is written stays until it has arrived.
public sealed class ContactUsPopupController : BasePopupController<IContactUsView>, IContactUsPopupController
{
    readonly IUserDataRepository _userData;
    readonly IPopupsManager _popupsManager;
    readonly IShowOverlayCommand _showOverlayCommand;
    readonly IConnectionListener _connectionListener;
    readonly ISupportDesk _supportDesk;

    /// <summary>
    /// Filled only by the view's change events. SendAsync uses these and never reads the fields.
    /// </summary>
    string _email = "", _message = "";

    public override string PopupName => "Contact Us Popup";

    public ContactUsPopupController(
        IContactUsView view,
        IUserDataRepository userData,
        IPopupsManager popupsManager,
        IShowOverlayCommand showOverlayCommand,
        IConnectionListener connectionListener,
        ISupportDesk supportDesk) : base(view)
    {
        (_userData, _popupsManager, _showOverlayCommand) = (userData, popupsManager, showOverlayCommand);
        (_connectionListener, _supportDesk) = (connectionListener, supportDesk);
        view.SetCategories(TextSet.ContactUsCategories);
        // Each pair says how to subscribe and how to undo it, so both halves must name the same
        // handler.
        Listen(() => view.CloseClickEvent += Close, () => view.CloseClickEvent -= Close);
        Listen(() => view.SendClickEvent += OnSendClick, () => view.SendClickEvent -= OnSendClick);
        Listen(() => view.EmailChangedEvent += OnEmailChanged, () => view.EmailChangedEvent -= OnEmailChanged);
        Listen(() => view.MessageChangedEvent += OnMessageChanged, () => view.MessageChangedEvent -= OnMessageChanged);
    }

    void OnEmailChanged(string email) => _email = email;

    void OnMessageChanged(string message) => _message = message;

    void OnSendClick() => SendAsync().AvoidUnobserved();

    async Task SendAsync()
    {
        // Without a connection nothing is tried: the player is told, and the form stays open
        // beneath with what was written.
        if (!_connectionListener.IsConnected)
        {
            _popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.ConnectionErrorModalSetup.Data);
            return;
        }
        var isSent = await TrySendAsync();
        var answer = isSent ? new InfoModalData(TextSet.Success, TextSet.ContactUsSuccessMsg) : new InfoModalData(TextSet.OhNo, TextSet.GenericErrorMsg) { Icon = "warning" };
        // Waits until the player has closed the answer, so that the form doesn't vanish behind it.
        // It lies over the form, which is still there to go back to after an error.
        await _popupsManager.Open<IInformationPopupController, InfoModalData>(answer).AsOverlay().WaitForCloseCompleteAsync();
        if (isSent) Close();
    }

    /// <summary>
    /// Apart from SendAsync so that the overlay is gone on return, before the answer is shown.
    /// False stands both for a reply without success and for an exception, which is logged and goes
    /// no further.
    /// </summary>
    async Task<bool> TrySendAsync()
    {
        using var overlay = _showOverlayCommand.ExecuteModal();
        try
        {
            // The await must stay inside the try: if the task were returned as it is, its failure
            // would pass by the catch below.
            return await _supportDesk.SendRequest(_userData.Name, _email, _message);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return false;
        }
    }
}

public sealed partial class ContactUsView : PopupView, IContactUsView
{
    public event Action<string>? EmailChangedEvent;
    public event Action<string>? MessageChangedEvent;
    public event Action? SendClickEvent;
    public event Action? CloseClickEvent;

    /// <summary>
    /// The template fills these in. They have to be set before OnCreate, which uses them without a
    /// check.
    /// </summary>
    public Dropdown Categories { get; set; } = null!;
    public InputField Email { get; set; } = null!;
    public InputField Message { get; set; } = null!;
    public TarvoButton SendButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public void SetCategories(IReadOnlyList<string> categories) => Categories.SetOptions(categories);

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => CloseClickEvent?.Invoke());
        SendButton.SetAction(() => SendClickEvent?.Invoke());
        Email.ValueChanged += email =>
        {
            UpdateSendButton();
            EmailChangedEvent?.Invoke(email);
        };
        Message.ValueChanged += message =>
        {
            UpdateSendButton();
            MessageChangedEvent?.Invoke(message);
        };
        // No value has changed yet, so the button has to be brought in line with the fields once
        // by hand.
        UpdateSendButton();
    }

    protected override void OnOpenStart() => Email.Focus();

    void UpdateSendButton()
    {
        // Both fields are read anew whichever of them changed, since either one can make the form
        // unfit to send.
        var canSend = !string.IsNullOrWhiteSpace(Message.Value) && EmailRegex.IsMatch(Email.Value);
        SendButton.SetEnable(canSend, canSend);
    }

    /// <summary>
    /// The end of the domain must be a dot and 2 to 8 Latin letters. With \z a line break at the
    /// end is refused, which $ would let through.
    /// </summary>
    [GeneratedRegex(@"^[A-Za-z0-9._%+-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,8}\z")]
    private static partial Regex EmailRegex { get; }
}

public sealed class ContactUsPopupTemplate : Template
{
    const int LongestEmail = 254, LongestMessage = 4000;

    protected override SceneObject Build()
    {
        var (categories, close) = (Forms.DropDown(984).At(540, 124), StockPopups.CloseButton());
        var email = Forms.Field(1124, 92, TextSet.ContactUsEmailPlaceholder, left: 116).At(610, 248).Holding(Icon("inbox", 64).Pin(Left, right: 28));
        var message = Forms.Page(1124, 500, TextSet.ContactUsMessagePlaceholder).At(610, 576);
        var send = Part("button-lamp", 660, text: TextSet.Send, called: TextSet.Send).AsFadingButton().At(610, 944);
        // The list of categories lies over the fields below.
        var paper = StockPopups.House(1084, message, email, categories, send, close).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = TextSet.ContactUs;
        // Hands over the parts that OnCreate and UpdateSendButton work with. Next points each
        // field at the other, so that moving on from the message leads back to the email.
        return Group("ContactUs", paper).With<ContactUsView>(view =>
        {
            (view.Email, view.Message, view.Categories) = (email.Get<InputField>()!, message.Get<InputField>()!, categories.Get<Dropdown>()!);
            (view.Email.Next, view.Message.Next) = (view.Message, view.Email);
            (view.Email.CharacterLimit, view.Message.CharacterLimit) = (LongestEmail, LongestMessage);
            (view.SendButton, view.CloseButtons) = (send.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
        });
    }
}

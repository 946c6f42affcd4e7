/*
 * Asks the player, in a popup, to connect a Facebook account. The template builds the scene and
 * hands its parts to the view, the view turns presses into events, and the controller answers them
 * by starting the connection through IExternalLoginController. The result stays readable in
 * Connection, which SocialConnectController awaits after the popup has closed. The switch for not
 * being asked again is read once, when the controller is disposed.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Accounts;

public interface IConnectPopupController : IPopupController
{
    /// What has come of the player's last attempt. One under way counts even when the popup is closed meanwhile.
    Task<ConnectResult> Connection { get; }
}

public interface IConnectPopupView : IView
{
    event Action? CloseClick;
    event Action? ConnectClick;
    bool IsDontShowToggleSet { get; }
    void ShowFacebookButton(string? reward);
}

/// Offers to connect an account. A failed attempt leaves the popup open for the next one.
public sealed class ConnectPopupController : BasePopupController<IConnectPopupView>, IConnectPopupController
{
    readonly ISocialConnectUserRepository _user;
    readonly IExternalLoginController _externalLogin;

    public override string PopupName => "Connect Popup";

    /// <summary>
    /// Starts as a completed task with None, so that the first click passes the check in
    /// OnConnectClick, and whoever awaits it after a popup closed without a click gets None at
    /// once.
    /// </summary>
    public Task<ConnectResult> Connection { get; private set; } = Task.FromResult(ConnectResult.None);

    public ConnectPopupController(
        IConnectPopupView view, ISocialConnectUserRepository user, ISocialConnectController socialConnect, IExternalLoginController externalLogin) : base(view)
    {
        (_user, _externalLogin) = (user, externalLogin);
        view.ShowFacebookButton(socialConnect.GetFBLoginRewardString());
        Listen(() => view.CloseClick += Close, () => view.CloseClick -= Close);
        Listen(() => view.ConnectClick += OnConnectClick, () => view.ConnectClick -= OnConnectClick);
    }

    void OnConnectClick()
    {
        // One attempt at a time: clicks while the task is pending do nothing. A task that has
        // failed counts as completed too, so the player can try again.
        if (Connection.IsCompleted) ConnectAsync().AvoidUnobserved();
    }

    async Task ConnectAsync()
    {
        // Stored before it is awaited, so that a second click and an outside reader see the
        // attempt while it is still under way.
        Connection = _externalLogin.ConnectFacebookAsync();
        if (await Connection != ConnectResult.None) Close();
    }

    /// The player's wish counts however the popup is closed.
    protected override void OnDispose()
    {
        // Compared both ways: a switch that is off also clears a stored true. When both agree,
        // nothing is written.
        if (_user.DontShowFBConnectOffer == ScreenView.IsDontShowToggleSet) return;
        using var bridge = _user.GetUpdateBridge();
        bridge.Data.DontShowFBConnectOffer = ScreenView.IsDontShowToggleSet;
    }
}

public sealed class ConnectPopupView : PopupView, IConnectPopupView
{
    public event Action? CloseClick;
    public event Action? ConnectClick;

    /// <summary>
    /// ConnectPopupTemplate fills these parts. OnCreate already uses the buttons, so they must be
    /// set before it runs.
    /// </summary>
    public Text RewardText { get; set; } = null!;
    public SceneObject Reward { get; set; } = null!;
    public TarvoButton FacebookButton { get; set; } = null!;
    public Toggle DontShowToggle { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public bool IsDontShowToggleSet => DontShowToggle.IsOn;

    public void ShowFacebookButton(string? reward)
    {
        RewardText.Content = reward ?? "";
        // Without a reward only its tag is hidden, while the button for connecting is shown in
        // either case.
        Reward.SetActive(reward is not null);
        FacebookButton.Object.SetActive(true);
    }

    protected override void OnCreate()
    {
        // The events are looked up at the press, not here, so a controller may subscribe after the
        // view has been created.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        FacebookButton.SetAction(() => ConnectClick?.Invoke());
    }
}

/// Two screens joined by a string of lanterns, the reward, and the way to get it.
public sealed class ConnectPopupTemplate : Template
{
    /// How much larger the reward is shown than on a list.
    const float RewardSize = 1.72f;

    protected override SceneObject Build()
    {
        // The first sentence is the headline.
        var sentences = TextSet.ConnectFacebookDescription.Split('\n');
        // The text needs at least one line break, or this index is out of range. Lines after the
        // second are not shown.
        var explanation = Label(sentences[1], 48, "SoftInk", 600, "Description").Sized(920, 140).At(610, 681);
        explanation.Get<Text>()!.LineSpacing = 1.01f;
        var reward = Forms.RewardTag().At(610, 832);
        reward.Transform.LocalScale = new Vector3(RewardSize);
        var connect = Part("button-lamp", 1060, 164, text: string.Format(TextSet.ConnectWith, TextSet.Facebook), called: "Connect").AsButton("ConnectFacebook");
        // The wide left inset keeps the words clear of the friends icon, which is laid over that
        // end of the button further down.
        connect.Get<TarvoButton>()!.Text!.Object.Fill(left: 176, right: 32);
        var wish = Label(TextSet.DontShowMeAgain, 48, "SoftInk", 700, alignment: TextAlignment.Left).Sized(640, 80).At(542, 46);
        var (toggle, close) = (Forms.Switch().Holding(wish).At(341, 1210), StockPopups.CloseButton());
        var paper = StockPopups.House(1326,
            Picture("connect-picture").Sized(860, 399).At(610, 302),
            Label(sentences[0], 52).Sized(1100, 80).At(610, 564),
            explanation, reward, connect.Holding(Icon("friends", 116).At(111, 82)).At(610, 1024), toggle, close).Pin(Middle, down: 83);
        StockPopups.TitleOf(paper).Content = TextSet.Connect;
        // Ties the finished parts to the view. The reward's text is searched among inactive
        // objects as well, so it is found even if the tag is hidden.
        return Group("Connect", paper).With<ConnectPopupView>(view =>
        {
            (view.Reward, view.RewardText) = (reward, reward.GetInChildren<Text>(includeInactive: true)!);
            (view.FacebookButton, view.DontShowToggle, view.CloseButtons) = (connect.Get<TarvoButton>()!, toggle.Get<Toggle>()!, [close.Get<TarvoButton>()!]);
        });
    }
}

public sealed class SocialConnectInstaller : InstallerComponent
{
    /// <summary>
    /// Binds the controller that decides about the offer, and its two ways to the player: the
    /// button in the lobby and the popup.
    /// </summary>
    public override void InstallBindings(Container container)
    {
        container.BindSingleController<ISocialConnectController, SocialConnectController>();
        container.BindLobbyButton<ConnectButton>();
        container.BindPopup<IConnectPopupController, ConnectPopupController, ConnectPopupView>(new ConnectPopupTemplate());
    }
}

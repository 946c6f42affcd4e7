/*
 * Asks the player for consent to chosen ads and keeps the answer as 1 or 0 in the preferences.
 * AdConsentPopup.Show opens the popup only while no answer is stored, and calls back when it has
 * closed. The controller puts the texts from ConsentTranslations on the view, puts them there
 * again if newer ones arrive, and stores the answer through AdConsentPopup.Store. The template
 * builds the scene and hands its parts to the view, whose buttons raise the events that the
 * controller listens to. The installer binds all of this in the container.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Analytics;

/// Asks players once whether ads may be chosen for them.
public sealed class AdConsentPopup(IPopupsManager popupsManager)
{
    const string GrantedKey = "ADS_CONSENT_GRANTED";

    public static bool HasGrantedConsent() => Preferences.GetInt(GrantedKey) == 1;

    /// Calls back once the question is closed, or at once when it has been answered before. Without an answer it comes again another time.
    public void Show(Action? onPopupClosed = null) => ShowAsync(onPopupClosed).AvoidUnobserved();

    /// <summary>
    /// A refusal is written as 0 instead of being left out, because ShowAsync looks for the key and
    /// not for its value: either answer ends the asking.
    /// </summary>
    internal static void Store(bool isGranted) => Preferences.SetInt(GrantedKey, isGranted ? 1 : 0);

    async Task ShowAsync(Action? onPopupClosed)
    {
        // With an answer stored nothing is awaited here, so the callback runs before Show returns.
        // Otherwise it runs after the popup has closed, whether or not the player answered.
        if (!Preferences.HasKey(GrantedKey)) await popupsManager.Open<IAdConsentPopupController>().WaitForCloseCompleteAsync();
        onPopupClosed?.Invoke();
    }
}

public interface IAdConsentPopupController : IPopupController;

public interface IAdConsentPopupView : IView
{
    event Action<bool>? AnswerClick;
    event Action? LearnMoreClick;

    void SetText(Localization text);
}

public sealed class AdConsentPopupController : BasePopupController<IAdConsentPopupView>, IAdConsentPopupController
{
    readonly ConsentTranslations _translations;
    readonly IOpenPageCommand _openPage;
    /// <summary>
    /// Kept from the latest Fill, so that the link opened by OnLearnMoreClick belongs to the texts
    /// on screen.
    /// </summary>
    Localization _text;

    public override string PopupName => "Ad Consent";

    public AdConsentPopupController(IAdConsentPopupView view, ConsentTranslations translations, IOpenPageCommand openPage) : base(view)
    {
        (_translations, _openPage) = (translations, openPage);
        Listen(() => view.AnswerClick += OnAnswerClick, () => view.AnswerClick -= OnAnswerClick);
        Listen(() => view.LearnMoreClick += OnLearnMoreClick, () => view.LearnMoreClick -= OnLearnMoreClick);
        // The texts at hand go on screen first, since the request for newer ones takes time and
        // may bring none.
        Fill();
        UpdateAsync().SkipCancelException().AvoidUnobserved();
    }

    async Task UpdateAsync()
    {
        // The token ties the wait to this popup's life, so that Fill does not write to a view that
        // is gone.
        if (await _translations.FetchUpdatesAsync(DisposeToken)) Fill();
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(_text))]
    void Fill() => ScreenView.SetText(_text = _translations.Choose());

    void OnAnswerClick(bool isGranted)
    {
        // Stored before closing, because closing lets ShowAsync go on to its callback, which may
        // read HasGrantedConsent.
        AdConsentPopup.Store(isGranted);
        Close();
    }

    void OnLearnMoreClick() => _openPage.ExecuteAsync(_text.LearnMoreLink).AvoidUnobserved();
}

public sealed class AdConsentPopupView : PopupView, IAdConsentPopupView
{
    public event Action<bool>? AnswerClick;
    public event Action? LearnMoreClick;

    public Text Header { get; set; } = null!;
    public Text Body { get; set; } = null!;
    public Text Confirm { get; set; } = null!;
    public Text OptOutDetails { get; set; } = null!;
    public TarvoButton LearnMoreButton { get; set; } = null!;
    public TarvoButton OptInButton { get; set; } = null!;
    public TarvoButton OptOutButton { get; set; } = null!;

    public void SetText(Localization text)
    {
        (Header.Content, Body.Content, Confirm.Content, OptOutDetails.Content) = (text.Header, text.Body, text.ConfirmText, text.OptOutDetails);
        LearnMoreButton.SetText(text.LearnMoreText);
        OptInButton.SetText(text.OptInText);
        OptOutButton.SetText(text.OptOutText);
    }

    protected override void OnCreate()
    {
        // The buttons must have been set by the template by now. The events are looked up at each
        // click, so a controller that subscribes later is still heard, and a click without a
        // listener does nothing.
        LearnMoreButton.SetAction(() => LearnMoreClick?.Invoke());
        OptInButton.SetAction(() => AnswerClick?.Invoke(true));
        OptOutButton.SetAction(() => AnswerClick?.Invoke(false));
    }
}

public sealed class AdConsentPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var (body, confirm, details) = (Lines(48, "SoftInk", 600, 216, 240), Lines(56, "Ink", 800, 552, 90), Lines(40, "SoftInk", 600, 862, 120));
        var learnMore = Part("button-theme", 414, 104, " ", "LearnMore").AsButton().At(610, 414);
        learnMore.Get<TarvoButton>()!.Text!.MaxSize = 44;
        // Both stand 280 to either side of the column's middle at 610: 610 - 280 = 330 and 610 +
        // 280 = 890.
        var (no, yes) = (Part("button-quiet", 500, text: " ", called: "OptOut").AsButton().At(330, 704), Part("button-lamp", 500, text: " ", called: "OptIn").AsButton().At(890, 704));
        var paper = StockPopups.House(980, body, learnMore, confirm, no, yes, details).Pin(Middle, down: 83);
        return Group("AdConsent", paper).With<AdConsentPopupView>(view =>
        {
            (view.Header, view.Body, view.Confirm, view.OptOutDetails) =
                (StockPopups.TitleOf(paper), body.Get<Text>()!, confirm.Get<Text>()!, details.Get<Text>()!);
            (view.LearnMoreButton, view.OptInButton, view.OptOutButton) =
                (learnMore.Get<TarvoButton>()!, yes.Get<TarvoButton>()!, no.Get<TarvoButton>()!);
        });
    }

    /// Other languages may need more words.
    static SceneObject Lines(float size, string color, int weight, float y, float height)
    {
        // The text may shrink to half its size to fit the box, for instance from 48 down to 24 for
        // the body.
        var lines = Label("", size, color, weight, "Lines").Sized(1060, height).At(610, y);
        (lines.Get<Text>()!.AutoSize, lines.Get<Text>()!.MinSize) = (true, size / 2);
        return lines;
    }
}

public sealed class AdConsentInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.Bind<AdConsentPopup>();
        container.Bind<ConsentTranslations>();
        container.BindPopup<IAdConsentPopupController, AdConsentPopupController, AdConsentPopupView>(new AdConsentPopupTemplate());
    }
}

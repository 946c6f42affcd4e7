/*
 * Tells the player that a newer version is needed and opens the store on a press. The template
 * builds the paper with its button, the view writes the texts and turns the press into an event,
 * and the controller answers it. The press doesn't close the popup, so the button can be used
 * again after a return from the store.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.App;

public interface IForceUpdatePopupController : IPopupController;

public interface IForceUpdatePopupView : IView
{
    event Action? UpdateClickedEvent;
}

/// The server no longer speaks with this version: the way out leads to the store.
public sealed class ForceUpdatePopupController : BasePopupController<IForceUpdatePopupView>, IForceUpdatePopupController
{
    public override string PopupName => "Force Update Popup";

    public ForceUpdatePopupController(IStoreUrlRepository storeUrlRepository, IForceUpdatePopupView view, IOpenPageCommand openPage) : base(view)
    {
        // The same local function is added and removed, so the view doesn't keep calling a
        // controller that is gone.
        Listen(() => ScreenView.UpdateClickedEvent += OpenStore, () => ScreenView.UpdateClickedEvent -= OpenStore);

        void OpenStore()
        {
            // For whoever can't get there: players' logs hold errors alone.
            Log.Error(Url.Page(storeUrlRepository.StoreUrl));
            openPage.ExecuteAsync(storeUrlRepository.StoreUrl).AvoidUnobserved();
        }
    }
}

public sealed class ForceUpdatePopupView : PopupView, IForceUpdatePopupView
{
    public event Action? UpdateClickedEvent;

    public MessagePaper Paper { get; set; } = null!;
    public TarvoButton UpdateButton { get; set; } = null!;

    /// <summary>
    /// Needs the paper and the button, which the template assigns when it adds the view.
    /// </summary>
    protected override void OnCreate()
    {
        Paper.Write(TextSet.NewerVersion, TextSet.NewerVersionDescription, "device", "update-picture");
        UpdateButton.SetAction(() => UpdateClickedEvent?.Invoke());
    }
}

public sealed class ForceUpdatePopupTemplate : Template
{
    protected override SceneObject Build()
    {
        // This one object is both laid on the paper and searched for the button that the view
        // listens to.
        var update = StockPopups.LargeAnswer(TextSet.Update);
        var paper = StockPopups.Paper(true, update);
        return Group("ForceUpdate", paper.Object).With<ForceUpdatePopupView>(view => (view.Paper, view.UpdateButton) = (paper, update.Get<TarvoButton>()!));
    }
}

/*
 * Shows a message given as InfoModalData. The template makes the paper and gives it to the view,
 * and the controller's constructor writes the data on it through the view. The paper must
 * therefore be set before a controller is created.
 */
using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Framework;

public interface INoClosePopupController : IPopupController;

public interface INoClosePopupView : IView
{
    void SetData(InfoModalData data);
}

/// A message without a way past it, except the back key.
public sealed class NoClosePopupController : BasePopupController<INoClosePopupView>, INoClosePopupController
{
    public override string PopupName => "No Close Popup";

    /// <summary>
    /// The message is written once, here; the controller keeps no copy of the data.
    /// </summary>
    public NoClosePopupController(INoClosePopupView view, InfoModalData data) : base(view) => view.SetData(data);

    /// <summary>
    /// Nothing to undo, as the constructor subscribes to nothing.
    /// </summary>
    protected override void OnDispose() { }
}

public sealed class NoClosePopupView : PopupView, INoClosePopupView
{
    public MessagePaper Paper { get; set; } = null!;

    public void SetData(InfoModalData data) => Paper.Write(data);
}

public sealed class NoClosePopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var paper = StockPopups.Paper(false);
        return Group("NoClose", paper.Object).With<NoClosePopupView>(view => view.Paper = paper);
    }
}

public sealed class NoClosePopupInstaller : InstallerComponent
{
    public override void InstallBindings(Container container) =>
        container.BindPopup<INoClosePopupController, NoClosePopupController, NoClosePopupView>(new NoClosePopupTemplate());
}

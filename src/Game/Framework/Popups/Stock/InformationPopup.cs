/*
 * Shows a message that asks for no answer. The controller writes its data on the view in
 * OnOpenStart and closes when the view raises CloseClick, which every button in CloseButtons does
 * alike.
 */
using KestovarWords.Ui;

namespace KestovarWords.Framework;

public interface IInformationPopupController : IPopupController;

public interface IInformationPopupView : IView
{
    event Action? CloseClick;
    void SetData(InfoModalData data);
}

/// Tells the player something.
public sealed class InformationPopupController : BasePopupController<IInformationPopupView>, IInformationPopupController
{
    readonly InfoModalData _data;

    public override string PopupName => "Information Popup";

    public InformationPopupController(IInformationPopupView view, InfoModalData data) : base(view)
    {
        _data = data;
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
    }

    protected override Task OnOpenStart()
    {
        ScreenView.SetData(_data);
        return Task.CompletedTask;
    }
}

public sealed class InformationPopupView : PopupView, IInformationPopupView
{
    public event Action? CloseClick;

    public MessagePaper Paper { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// <summary>
    /// Write chooses the layout by data.Picture: with one the title stays on the paper, without one
    /// it goes into the gable if it fits.
    /// </summary>
    public void SetData(InfoModalData data) => Paper.Write(data);

    protected override void OnCreate()
    {
        // CloseClick is read at the press, so listeners may also come after OnCreate.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
    }
}

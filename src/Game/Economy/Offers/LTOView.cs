/*
 * Shows the active offers as a row of packs on one strip, or a message when there are none.
 * ShowOffers matches the number of packs and page indicators to the offers, then fills each pack
 * anew. The navigation panel owns the selected index: its change event slides the strip, while
 * Show, ShowOffers and a change of size put the strip in place at once. Clicks and run-out timers
 * of the packs are passed on as events of the view.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

public interface ILTOView : IView, ICoordinatedView
{
    event Action<Guid>? PurchaseClickEvent;
    event Action? TimerEndEvent;
    void ShowNoOfferMessage();
    void ShowOffers(IReadOnlyList<ActiveOfferData> offers);
}

/// The offers side by side, of which one stands in the middle. All visits share its packs.
public sealed class LTOView : FadingScreenView, ILTOView
{
    const float SlideSeconds = 0.75f;

    readonly List<LTOPackView> _packs = [];
    Tween? _slide;

    public event Action<Guid>? PurchaseClickEvent;
    public event Action? TimerEndEvent;

    public SceneObject NoOfferPanel { get; set; } = null!;
    public Text NoOfferHeader { get; set; } = null!;
    public Text NoOfferDescription { get; set; } = null!;
    public SceneObject OffersPanel { get; set; } = null!;

    /// Holds the packs and slides as a whole.
    public Transform Strip { get; set; } = null!;

    public Template PackTemplate { get; set; } = null!;

    /// From the middle of one pack to the next.
    public float PackDistance { get; set; }

    public float PackScale { get; set; } = 1;

    public NavigationPanelView Navigation { get; set; } = null!;

    /// Packs that fit into the window side by side.
    int Visible => Math.Max(1, (int)(LayoutRect!.Size.X / PackDistance));

    public override void Show(Action? onComplete)
    {
        base.Show(onComplete);
        // A changed index starts a slide through SelectionChangeEvent. Center then cancels it, so
        // the screen opens with the strip already in place.
        Navigation.CurrentSelectedIndex = 0;
        Center(0);
    }

    public void ShowNoOfferMessage() => ShowPanel(hasOffers: false);

    public void ShowOffers(IReadOnlyList<ActiveOfferData> offers)
    {
        ShowPanel(hasOffers: true);
        while (_packs.Count < offers.Count) _packs.Add(MakePack());
        while (_packs.Count > offers.Count)
        {
            // Packs go from the end, so the remaining ones still stand at their index times
            // PackDistance.
            Destroy(_packs[^1].Object);
            _packs.RemoveAt(_packs.Count - 1);
        }
        for (var i = 0; i < offers.Count; i++) _packs[i].Init(offers[i]);
        // The count has to be right before the index is set again below, because the setter clamps
        // to it: index 2 becomes 1 when two offers are left.
        Navigation.SetCount(offers.Count);
        // An offer that has gone leaves the player at its neighbour.
        Navigation.CurrentSelectedIndex = Navigation.CurrentSelectedIndex;
        Center(Navigation.CurrentSelectedIndex);
    }

    protected override void OnCreate()
    {
        Navigation.SelectionChangeEvent += SlideTo;
        (NoOfferHeader.Content, NoOfferDescription.Content) = (TextSet.LimitedTimeOffers, TextSet.LTONoOffersDescription);
    }

    LTOPackView MakePack()
    {
        var pack = PackTemplate.Instantiate<LTOPackView>(Strip);
        // Count is read before the new pack joins the list: the first stands at 0, the third at 2
        // * PackDistance.
        pack.Transform.LocalPosition = new Vector3(_packs.Count * PackDistance, 0, 0);
        pack.Transform.LocalScale = new Vector3(PackScale);
        pack.PurchaseButtonClickedEvent += product => PurchaseClickEvent?.Invoke(product);
        pack.TimerEndEvent += () => TimerEndEvent?.Invoke();
        return pack;
    }

    void ShowPanel(bool hasOffers)
    {
        NoOfferPanel.SetActive(!hasOffers);
        OffersPanel.SetActive(hasOffers);
    }

    /// <summary>
    /// The width decides how many packs fit, and so both the strip's place and whether the
    /// navigation is needed.
    /// </summary>
    protected override void OnSizeChanged() => Center(Navigation.CurrentSelectedIndex);

    void Center(int index)
    {
        _slide?.Cancel();
        Strip.LocalPosition = Strip.LocalPosition with { X = PlaceOfStrip(index) };
        Navigation.Object.SetActive(_packs.Count > Visible);
    }

    void SlideTo(int index)
    {
        // Two tweens must not move the strip at once. The new one starts from wherever the old one
        // left it.
        _slide?.Cancel();
        _slide = Tweens.MoveLocalX(Strip, PlaceOfStrip(index), SlideSeconds).SetEase(Ease.InOutCubic);
    }

    /// Wide windows show several packs: then both ends of the row stay filled.
    float PlaceOfStrip(int index)
    {
        // Half the span of the packs in sight, in pack distances. With 3 visible of 5 it is 1, so
        // the index is held within 1 to 3 and index 0 gives -PackDistance. With 2 packs and room
        // for 3 it is 0.5, and the pair stands centred whatever the index.
        var atEnd = (Math.Min(Visible, _packs.Count) - 1) / 2f;
        return -PackDistance * Math.Clamp(index, atEnd, Math.Max(atEnd, _packs.Count - 1 - atEnd));
    }
}

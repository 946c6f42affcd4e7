/*
 * Lets the player page through a row with two arrows and one indicator button per page. The
 * arrows, the indicators and the index setter all end in Select, which stores the index, lights
 * the indicator and raises the event if the index is new. SetCount leaves the selection as it is,
 * so the caller has to set CurrentSelectedIndex again afterwards to bring it back into range.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// A small window for each page, the lit one for the page in the middle, between two arrows.
public sealed class NavigationPanelView : Component
{
    int _selected;

    public event Action<int>? SelectionChangeEvent;

    public TarvoButton? PreviousButton { get; set; }
    public TarvoButton? NextButton { get; set; }
    public MultiTemplateInstantiator Indicators { get; set; } = null!;

    /// Stays among the pages there are; -1 when there are none.
    public int CurrentSelectedIndex
    {
        get => _selected;
        // With 3 pages the range is 0 to 2. With none both bounds are -1, so Clamp never gets a
        // minimum above its maximum.
        set => Select(Math.Clamp(value, Math.Min(0, Count - 1), Math.Max(-1, Count - 1)));
    }

    int Count => Indicators.GetObjectCount();

    public void SetCount(int count)
    {
        while (Count < count)
        {
            // Read before the indicator is made, since making it raises Count. The button keeps
            // this index for good, which holds because indicators are removed only from the end.
            var index = Count;
            Indicators.InstantiateOneOfMany<TarvoButton>()!.SetAction(Select, index);
        }
        while (Count > count) Indicators.DestroyObject(Indicators.InstantiatedObjects[^1]);
        Light();
    }

    /// Goes round at both ends.
    public void MoveSelection(int by)
    {
        // The remainder of a negative number is negative in C#, hence the second step: from 0 back
        // by 1 of 3 gives -1, then 2.
        if (Count > 0) Select(((_selected + by) % Count + Count) % Count);
    }

    protected override void OnCreate()
    {
        PreviousButton?.SetAction(MoveSelection, -1);
        NextButton?.SetAction(MoveSelection, 1);
    }

    void Select(int index)
    {
        var isNew = _selected != index;
        _selected = index;
        // Also needed when the index is the same, as the indicators may have changed.
        Light();
        if (isNew && index >= 0) SelectionChangeEvent?.Invoke(index);
    }

    void Light()
    {
        for (var i = 0; i < Count; i++) Indicators.InstantiatedObjects[i].Transform.Find("page-now")!.Object.SetActive(i == _selected);
    }

    public static SceneObject Build()
    {
        var (previous, next) = (Arrow("back").At(54, 54), Arrow("next").At(534, 54));
        var pages = Group("Pages").Sized(360, 96).At(294, 54)
            .With<HorizontalGroup>(row => row.Spacing = 32)
            .With<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(Page));
        return Group("Navigation", previous, pages, next).Sized(588, 108).With<NavigationPanelView>(view =>
        {
            (view.PreviousButton, view.NextButton) = (previous.Get<TarvoButton>()!, next.Get<TarvoButton>()!);
            view.Indicators = pages.Get<MultiTemplateInstantiator>()!;
        });
    }

    static SceneObject Arrow(string icon) => Part("clue-" + icon, called: icon).AsButton();

    static SceneObject Page()
    {
        var page = Group("Page", Part("page").Pin(Middle), Part("page-now").Pin(Middle).Hidden()).Sized(56, 96);
        return page.AsButton();
    }
}

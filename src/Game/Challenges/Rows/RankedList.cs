using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// Players to scroll through, in their order. Below them stands the player's own row, for as long as it is out of sight in the list.
public sealed class RankedList : Component
{
    public const float Height = 1396;

    /// At the same time, when the list has all the room.
    public const int RowsInSight = 10;

    const float FirstRow = 16, NextRow = RankedRow.Height + RankedRow.Gap, BelowLast = 8;

    const float HeightAlone = FirstRow + RowsInSight * NextRow - RankedRow.Gap + BelowLast;

    /// The own row, the line above it, and what remains for the list then.
    const float OwnTop = 1265, LineAt = 1230, HeightAboveOwn = 1222;

    /// In the list, counted from 0; less when the player isn't in it.
    int _ownPlace = -1;

    bool _hasOwn;

    ScrollView Scroll { get; set; } = null!;
    SceneObject Below { get; set; } = null!;
    public MultiTemplateInstantiator Rows { get; private set; } = null!;

    /// The row below the list.
    public SceneObject Own { get; private set; } = null!;

    public static SceneObject Build(Func<SceneObject> row, Color lineColor)
    {
        var content = Group("Rows").With<VerticalGroup>(column => (column.FitsHeight, column.Spacing, column.Padding) = (true, RankedRow.Gap, new(0, BelowLast, 0, FirstRow)));
        var rect = content.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (TopLeft, TopRight, Top, default);
        var rows = content.Add<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(row));
        var list = Group("List", content).Sized(RankedRow.Width, HeightAlone).Pin(Top).With<RectMask>().With<HitArea>().With<ScrollView>(view => view.Content = rect);
        var line = SceneObject.WithRect("Line").Sized(RankedRow.Width, 5).At(RankedRow.Width / 2, LineAt).With<Image>(it => it.Color = lineColor);
        var own = row().At(RankedRow.Width / 2, OwnTop + RankedRow.Height / 2);
        var below = Group("Below", line, own).Fill();
        return Group("Ranking", list, below).Sized(RankedRow.Width, Height).With<RankedList>(it =>
            (it.Scroll, it.Rows, it.Below, it.Own) = (list.Get<ScrollView>()!, rows, below, own));
    }

    /// Takes the player's place among the rows, or less than 0 if only the row below the list shows it.
    public void FollowOwn(bool hasOwn, int place)
    {
        (_hasOwn, _ownPlace) = (hasOwn, place);
        MakeRoom();
    }

    public void GoToTop()
    {
        Scroll.StopMovement();
        Scroll.NormalizedPosition = new Vector2(0, 1);
        MakeRoom();
    }

    protected override void OnCreate() => Scroll.Scrolled += _ => MakeRoom();

    void MakeRoom()
    {
        var top = FirstRow + _ownPlace * NextRow - Scroll.Content!.AnchoredPosition.Y;
        var isInSight = _ownPlace >= 0 && top > -RankedRow.Height / 2 && top + RankedRow.Height + BelowLast < HeightAlone + 1;
        Below.SetActive(_hasOwn && !isInSight);
        var list = Scroll.LayoutRect!;
        list.SizeDelta = list.SizeDelta with { Y = Below.ActiveSelf ? HeightAboveOwn : HeightAlone };
    }
}

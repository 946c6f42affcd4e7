/*
 * Builds a track with two tabs of equal width that belong to one toggle group. It returns the
 * track and both tabs; the texts and the first choice are left to the caller. Label colours are
 * set when a tab's value changes.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// A groove in which one of two tabs is chosen.
public static class TabTrack
{
    const float Rim = 8;

    static readonly Color Chosen = Looks.Token("Cream"), Other = Color.FromHex("#5C3B1E");

    public static (SceneObject Track, TabButton First, TabButton Second) Build(float width, float height)
    {
        var track = Picture("tab-track").Sized(width, height).Named("Tabs");
        var group = track.Add<ToggleGroup>();
        return (track, Tab("First", left: Rim, right: width / 2, other: width / 2 - Rim), Tab("Second", left: width / 2, right: Rim, other: Rim - width / 2));

        // In a track 600 wide the tabs reach from 8 to 300 and from 300 to 592. Their plates get
        // +292 and -292 as the start of the slide, the distance to the other tab.
        TabButton Tab(string name, float left, float right, float other)
        {
            var plate = Group("Chosen", Picture("tab-selected").Fill(), Picture("tab-selected-glow").Fill()).Fill().With<SlidesIn>(it => it.From = other);
            var label = Label("", 50).Fill(left: 24, right: 24, bottom: 4);
            var text = label.Get<Text>()!;
            (text.AutoSize, text.Wrap) = (true, false);
            return Group(name, plate, label).Fill(left, Rim, right, Rim).Under(track).With<HitArea>().Add<TabButton>(tab =>
            {
                (tab.ActiveContainer, tab.Label, tab.Group) = (plate, text, group);
                tab.ValueChanged += on => text.Color = on ? Chosen : Other;
            });
        }
    }
}

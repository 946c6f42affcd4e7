/*
 * Builds two separate, hidden parts of the daily summary. In the first, lit stars lie on the
 * places of the dark ones and a clip makes them pop up one after another; SummaryStarsAnimation
 * receives the clip's player, the two texts and the lit stars to work with. The second is a still
 * picture of a house, its ground and two lamps.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// The stars of the day above their ribbon, and the month's beside speed and points.
public sealed class DailyStarsTemplate : Template
{
    const float FirstStar = 0.3f, NextStar = 0.2f, Rise = 0.2f, Settle = 0.15f, Swell = 1.25f;

    static readonly (float X, float Y, float Size)[] Places = [(440, 640, 300), (720, 590, 372), (1000, 640, 300)];

    protected override SceneObject Build()
    {
        var dark = Places.Select(place => Icon("star-empty", place.Size).At(place.X, place.Y)).ToArray();
        var lit = Places.Select(place => Icon("star", place.Size).At(place.X, place.Y)).ToArray();
        var ribbon = Part("ribbon", text: "").At(720, 863);
        var header = ribbon.GetInChildren<Text>(includeInactive: true)!;
        header.FontSize = header.MaxSize = 50;
        var (total, totalText) = SummaryParts.Fact("star", TextSet.Total);
        total.Sized(SummaryParts.NarrowFact, total.LayoutRect!.SizeDelta.Y).At(272, 1114).SetActive(true);
        var stars = Group("Stars", [SummaryParts.Rays().At(720, 640), .. dark, .. lit, ribbon, total]).Fill().Hidden();
        // The length matches the end of the last star only because Rise equals NextStar: 0.3 + 3 *
        // 0.2 + 0.15 = 1.05, and the third star starts at 0.7, peaks at 0.9 and settles at 1.05.
        var show = new AnimationClip("Show", FirstStar + Places.Length * NextStar + Settle).Move(SummaryParts.FadeOf(stars), 0, 1, end: FirstStar);
        for (var i = 0; i < lit.Length; i++)
        {
            var (star, start) = (lit[i].Transform, FirstStar + i * NextStar);
            show.Keys(size => star.LocalScale = new Vector3(size), (start, 0), (start + Rise, Swell), (start + Rise + Settle, 1));
        }
        // The player must be attached first, because the animation's setup looks it up with Get.
        return stars.With<ClipPlayer>(player => player.Add(show)).With<SummaryStarsAnimation>(it =>
            (it.Animation, it.HeaderText, it.TotalStarsText, it.Stars) = (it.Get<ClipPlayer>()!, header, totalText, lit));
    }
}

/// The house of the day's crossword: what the next stars will bring lies in its windows.
public sealed class DailyHouseTemplate : Template
{
    protected override SceneObject Build() => Group("DailyHouse",
        Part("house-low").At(720, 1815.5f),
        Ground(),
        Picture("glow-soft-round", "BackgroundAccent", 0.3f).Sized(1520, 620).At(720, 2220),
        Part("street-lamp").At(132, 2200),
        Part("street-lamp").At(1308, 2200)).Fill().Hidden();

    static SceneObject Ground()
    {
        var hill = Picture("scene-hill");
        // The lower edge stays out of sight in tall windows too.
        hill.Sized(hill.LayoutRect!.SizeDelta.X, 1600).At(720, 2640);
        // The picture's own width, which Sized left as it was, is the least the hill may have.
        return hill.With<SpansWindow>(it => it.MinWidth = hill.LayoutRect.SizeDelta.X);
    }
}

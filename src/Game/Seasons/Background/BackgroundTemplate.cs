/*
 * Builds the game's background: one hidden layer for each season in the table, holding a landscape
 * with mist and drifting particles, and beside them the marble picture. The finished parts go to a
 * BackgroundView, and an installer on the same object binds that view and its controller. Heights
 * are reckoned from the horizon, so that landscape and mist stay together when the group of
 * seasons is moved.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Seasons;

/// The landscapes of all seasons, of which one is shown, and the marble of the special level. Belongs behind everything, over the whole window.
public sealed class BackgroundTemplate : Template
{
    /// What drifts through the air of a season: directions in degrees, 0 to the right and 90 up.
    sealed record Weather(string Sprite, int Count, FloatRange Size, FloatRange Direction, FloatRange Speed, FloatRange Spin, float Alpha);

    /// <summary>
    /// The order is the order of the seasons: NameOf finds a landscape by its place here, and the
    /// view's layers are built in the same order. A new entry in the middle shifts all that follow.
    /// </summary>
    static readonly (string Landscape, Weather Air)[] Seasons =
    [
        ("harbour", new("star", 16, (0.2f, 0.45f), (20, 160), (8, 30), (-20, 20), 0.75f)),
        ("pinewood", new("glow-soft-round", 20, (0.08f, 0.16f), (0, 360), (15, 50), 0, 0.9f)),
        ("meadow", new("leaf", 14, (0.25f, 0.5f), (-30, 20), (30, 90), (-60, 60), 0.6f)),
        ("harvest", new("leaf", 16, (0.4f, 0.85f), (-110, -40), (50, 130), (-90, 90), 0.7f)),
        ("snowfall", new("snowflake", 34, (0.25f, 0.7f), (-110, -70), (50, 120), (-40, 40), 0.75f)),
    ];

    /// From the middle of the canvas.
    static readonly float HorizonHeight = Screen.CanvasSize.Y / 2 - SeasonBackground.Horizon;

    /// <summary>
    /// Strength over a particle's life: one that lives 10 s is in full sight from 2.5 s to 7 s and
    /// gone at its end, so none pops up or vanishes suddenly.
    /// </summary>
    static readonly AnimationCurve ComingAndGoing = AnimationCurve.Linear((0, 0), (0.25f, 1), (0.7f, 1), (1, 0));

    /// Place from the horizon's middle, size and strength of each bank.
    static readonly (float X, float Y, float Width, float Height, float Alpha)[] Banks =
    [
        (-560, -40, 1500, 190, 0.22f),
        (620, -110, 1700, 230, 0.18f),
    ];

    protected override SceneObject Build()
    {
        var seasons = Seasons.Select(season => Season(season.Landscape, season.Air)).ToArray();
        var regular = Group("Seasons", seasons).Fill().With<AlphaGroup>();
        // The landscapes have their horizon at half the canvas height less
        // SeasonBackground.Horizon. This shift replaces that value by Horizon.Level, so the
        // background starts at the level position.
        regular.LayoutRect!.AnchoredPosition = new Vector2(0, SeasonBackground.Horizon - (float)Horizon.Level);
        var marble = Picture("landscape/marble", name: "Marbix").Pin(Middle).Hidden();
        return Group("Background", regular, marble).Fill().With<BackgroundView>(view =>
        {
            (view.RegularCanvasGroup, view.MarbixBackground) = (regular.Get<AlphaGroup>()!, marble);
            view.Layers = [.. seasons.Select(season => season.Get<SeasonBackground>()!)];
        }).With<BackgroundInstaller>();
    }

    /// Begins to paint a season's picture, so that it is there when its screen opens.
    public static void Prepare(int season) => SpriteLibrary.Prepare(SpriteLibrary.Landscape(NameOf(season)));

    /// <summary>
    /// Seasons count from 1 and the landscapes repeat: with five entries, season 5 is "snowfall"
    /// and season 6 is "harbour" again. Season 0 would give the index -1 and throw.
    /// </summary>
    static string NameOf(int season) => Seasons[(season - 1) % Seasons.Length].Landscape;

    /// A season's picture, as large as the window needs it. It grows and shrinks around its horizon.
    static SceneObject Landscape(string name)
    {
        var landscape = Picture("landscape/" + name);
        var rect = landscape.LayoutRect!;
        // With the pivot on the horizon, the position set below places the horizon line itself,
        // whatever size the picture gets.
        rect.Pivot = new Vector2(0.5f, SeasonBackground.HorizonShare);
        // The factor comes from the window's size at the time of building.
        rect.SizeDelta *= SeasonBackground.ScaleToCover(Screen.VisibleSize);
        rect.AnchoredPosition = new Vector2(0, HorizonHeight);
        landscape.Get<Image>()!.Material = Material.Opaque;
        return landscape;
    }

    /// <summary>
    /// Landscape and air are separate children: the alpha of Air fades mist and particles alone,
    /// that of the whole group takes the landscape with them. The layer starts hidden, so nothing
    /// of it is seen until it is shown.
    /// </summary>
    static SceneObject Season(string name, Weather weather)
    {
        var landscape = Landscape(name);
        // Banks are placed from the horizon: the first has its middle 40 below it and 560 to the
        // left.
        var mist = Group("Mist", [.. Banks.Select(bank =>
        {
            var cloud = Picture("glow-soft-round", "BackgroundSmoke", bank.Alpha, "Bank").Sized(bank.Width, bank.Height);
            cloud.LayoutRect!.AnchoredPosition = new Vector2(bank.X, HorizonHeight + bank.Y);
            return cloud;
        })]);
        var particles = Group("Particles").With<ParticleSystem>(it =>
        {
            (it.Sprite, it.Loops, it.StartLifetime, it.AlphaOverLife) = (SpriteLibrary.Get(weather.Sprite), true, (7, 15), ComingAndGoing);
            it.MovesInDriftFrames = true;
            (it.StartSize, it.Direction, it.StartSpeed, it.Spin) = (weather.Size, weather.Direction, weather.Speed, weather.Spin);
            // Any angle to begin with, so that particles with the same sprite don't all look
            // alike.
            it.StartRotation = (0, 360);
        });
        Looks.Paint(particles.Get<ParticleSystem>()!, "BackgroundParticles", weather.Alpha);
        var air = Group("Air", mist, particles).Fill().With<AlphaGroup>();
        return Group(name, landscape, air).Fill().With<AlphaGroup>().With<SeasonBackground>(it =>
        {
            (it.CanvasGroup, it.Landscape, it.Air) = (it.Get<AlphaGroup>()!, landscape.Get<Image>()!, air.Get<AlphaGroup>()!);
            (it.Mist, it.Particles, it.ParticleCount) = (mist.LayoutRect!, particles.Get<ParticleSystem>()!, weather.Count);
        }).Hidden();
    }
}

/// <summary>
/// Makes the background available to the container, as a view and a controller.
/// </summary>
public sealed class BackgroundInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Get looks on this same object, so the template has to add the BackgroundView to it as
        // well. The controller takes the view in its constructor and can't be made without this
        // binding.
        container.BindView<IBackgroundView>(Get<BackgroundView>()!);
        container.BindController<IBackgroundController, BackgroundController>();
    }
}

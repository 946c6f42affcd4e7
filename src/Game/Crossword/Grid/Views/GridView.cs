/*
 * Scales and centres the crossword in the free space, and flies sparks to cells in batches. Init
 * passes the level's size to the container and then fits it, so it has to come before SetItem and
 * AreaOf. Destinations gather through ScheduleProjectile until PlayProjectiles launches them
 * together and empties the set.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Crossword;

/// The board: it fits the crossword into the free space and sends sparks to the cells that light up.
public sealed class GridView : BaseView, IGridView
{
    const float ProjectileSeconds = 0.3f;

    /// <summary>
    /// A set, so a cell scheduled twice before a launch gets one spark.
    /// </summary>
    readonly HashSet<IView> _projectileDestinations = [];
    ProjectileSettings? _projectileSettings;
    Color _projectileColor1 = Color.White, _projectileColor2 = Color.White;

    /// The space for the crossword, in world units.
    public Vector2 Size { get; set; } = new(1344, 1000);

    public GridContainer Container { get; set; } = null!;

    /// What lies behind the windows.
    public AlphaGroup Wall { get; set; } = null!;

    public Template Projectile { get; set; } = null!;

    public SceneObject BlockObject { get; set; } = null!;

    public void Init(int sizeX, int sizeY)
    {
        Container.Init(sizeX, sizeY);
        Fit();
    }

    public void SetBorders(Borders borders)
    {
        Size = new Vector2(MathF.Abs(borders.Left - borders.Right), MathF.Abs(borders.Top - borders.Bottom));
        Transform.Position = new Vector3((borders.Left + borders.Right) / 2, (borders.Bottom + borders.Top) / 2, Transform.Position.Z);
        // Before Init the container's Rect is empty and Fit would divide by zero; the stored Size
        // is used when Init fits the board.
        if (Container.Rect is { Width: > 0, Height: > 0 }) Fit();
    }

    public Rect AreaOf(int x, int y, int columns, int rows)
    {
        var square = Container.CellSize * Container.Transform.LocalScale.X;
        var corner = new Vector2(Transform.Position.X, Transform.Position.Y) + new Vector2(-1, 1) * Container.Rect.Size / 2 * Container.Transform.LocalScale.X;
        // Y is the area's lower edge, hence y + rows. On an unscaled 6 by 4 board at the origin
        // the corner is (-450, 300), so three squares from (1, 0) give X -300, Y 150 and a size of
        // 450 by 150.
        return new Rect(corner.X + x * square.X, corner.Y - (y + rows) * square.Y, columns * square.X, rows * square.Y);
    }

    public void Block() => BlockObject.SetActive(true);

    public void Unblock() => BlockObject.SetActive(false);

    public void SetItem(IView view, int x, int y) => Container.SetItem(view, x, y);

    public void ScheduleProjectile(IView destination) => _projectileDestinations.Add(destination);

    public void SetProjectileSettings(ProjectileSettings settings) => _projectileSettings = settings;

    public void SetColorTheme(Color color1, Color color2) => (_projectileColor1, _projectileColor2) = (color1, color2);

    public Task PlayProjectiles()
    {
        if (_projectileDestinations.Count == 0) return Task.CompletedTask;
        var start = (_projectileSettings?.SourceTransform ?? Transform).Position;
        // ToArray launches the flights now; left lazy, the query would run after the set is
        // cleared and find nothing.
        var flights = _projectileDestinations.Select(destination => Projectile.Instantiate<TweenedProjectile>(Transform)
            .FireAsync(start, destination.Transform.Position, _projectileColor1, _projectileColor2, ProjectileSeconds)).ToArray();
        // Cleared before the sparks land, so a cell scheduled during the flight waits for the next
        // call.
        _projectileDestinations.Clear();
        return Task.WhenAll(flights);
    }

    /// Large crosswords shrink; small ones keep their size.
    void Fit()
    {
        var rect = Container.Rect;
        // A 1500 by 1200 crossword in 1344 by 1000 gets min(0.896, 0.833) = 0.833; one of 900 by
        // 600 would get 1.49 and is held at 1.
        var scale = Math.Clamp(MathF.Min(Size.X / rect.Width, Size.Y / rect.Height), 0, 1);
        Container.Transform.LocalScale = new Vector3(scale);
        // The block covers the whole free space, not just the scaled cells.
        BlockObject.Get<BoxCollider>()!.Size = Size;
    }
}

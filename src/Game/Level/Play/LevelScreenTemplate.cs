using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// The level's screen below the top bar: crossword, clue and letter input. The lower parts keep to the window's lower edge.
public sealed class LevelScreenTemplate : Template
{
    const float Width = 1440, Margin = 48, InputHeight = 1020, ClueBottom = 1030;

    protected override SceneObject Build()
    {
        var (left, right) = (Border("LeftBorder", Margin), Border("RightBorder", Width - Margin));
        var grid = new GridTemplate().Make();
        var clue = new ClueTemplate().Make().Pin(Bottom, down: -ClueBottom);
        var keyboard = Style("Keyboard", new KeyboardTemplate(), new KeyboardPowerUpsTemplate());
        var circle = Style("Circle", new InputCircleTemplate(), new CirclePowerUpsTemplate());
        var input = Group("InputBlock", keyboard, circle).Sized(Width, InputHeight).Pin(Bottom);
        var blocker = Group("ClickBlocker").Fill().With<HitArea>().Hidden();
        // Before the windows, and over the lower edge of the clue: the next one can already be read.
        var ribbon = new StreakRibbonTemplate().Make().Pin(Bottom, down: -ClueBottom + 50)
            .With<SortingGroup>(group => group.SortingLayer = SortingLayerIds.Modals);
        return Group("Level", left, right, grid, clue, input, blocker, ribbon).Fill().With<AlphaGroup>().With<GameView>(view =>
        {
            (view.Group, view.Wall) = (view.Get<AlphaGroup>()!, grid.Get<GridView>()!.Wall);
            (view.ClickBlocker, view.KeyboardObject, view.InputCircleObject) = (blocker, keyboard, circle);
            (view.LeftBorder, view.RightBorder) = (left.Transform, right.Transform);
            (view.LeftDailyChallengeBorder, view.RightDailyChallengeBorder) = (left.Transform, right.Transform);
            (view.Lantern, view.StreakRibbonForClue) = (circle.GetInChildren<InputCircleView>(includeInactive: true)!, ribbon.Get<StreakRibbon>()!);
        }).With<LevelInstaller>().With<KeyboardInputInstaller>().With<CircleInputInstaller>().With<PowerUpsInstaller>().Hidden();
    }

    /// All that the player's hands use in one style of letter input.
    static SceneObject Style(string name, Template input, Template powerUps) => Group(name, input.Make(), powerUps.Make()).Sized(Width, InputHeight).Hidden();

    static SceneObject Border(string name, float x) => Group(name).Pin(Middle, right: x - Width / 2);
}

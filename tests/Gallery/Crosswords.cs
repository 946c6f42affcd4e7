/*
 * Runs two endless shows for the gallery. RaiseWords opens a real crossword in the level's view,
 * then alternates between raising the active word above a dimmer and lowering it to go on to the
 * next. DressKeys changes the keyboard's theme season by season. Both keep going by booking their
 * next turn with Tweens.Wait.
 */
using KestovarWords.Crossword;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Gallery;

/// What crossword and keys can show beside the game's own levels.
static class Crosswords
{
    const float RaisedSeconds = 1.5f, RestSeconds = 0.6f, ThemeSeconds = 1.5f;

    /// One word after the other comes up to the light and swells.
    public static void RaiseWords(Container services, SceneObject main)
    {
        var level = main.GetInChildren<GameView>(includeInactive: true)!;
        level.Object.SetActive(true);
        // GridView is looked up among active objects, so the level has to be switched on before
        // this line.
        var (board, night) = (level.GetInChildren<GridView>()!, Controls.Dimmer().Under(level.Object).Fill().Hidden());
        var crossword = services.Resolve<ISeasonsBalanceRepository>().Seasons[1].Levels[4].Crossword;
        var grid = (Crossword.CircleInput.GridController)services.Resolve<ICreateControllerCommand>()
            .Execute<Crossword.CircleInput.IGridController, CrosswordData>(new CrosswordData(crossword, [], services.Resolve<ICrosswordProgressRepository>()));
        grid.Show().AvoidUnobserved();
        Tweens.Wait(RestSeconds, Raise, level);

        // The highlight is set first, because the loop lets only highlighted cells pulse. Together
        // with Lower one word takes 1.5 + 0.6 = 2.1 seconds.
        void Raise()
        {
            Show(raised: true);
            foreach (var cell in board.Object.GetAllInChildren<BaseLetterView>())
                if (cell.IsHighlighted)
                    cell.PlayPulse().AvoidUnobserved();
            Tweens.Wait(RaisedSeconds, Lower, level);
        }

        void Lower()
        {
            Show(raised: false);
            // The next word is selected after the highlight is gone, so that it is taken from the
            // same word that received it.
            grid.SelectNextWord().AvoidUnobserved();
            Tweens.Wait(RestSeconds, Raise, level);
        }

        void Show(bool raised)
        {
            night.SetActive(raised);
            grid.SetActiveWordHighlighted(board, raised);
        }
    }

    /// From season to season the keys are of paper or of lamplight.
    public static void DressKeys(KeyboardInputView keyboard)
    {
        var bubble = SpriteLibrary.Get("key-bubble");
        KeyboardThemeData[] themes = [new(SpriteLibrary.Get("key-face"), bubble), new(SpriteLibrary.Get("cell-lit"), bubble)];
        keyboard.Show().AvoidUnobserved();
        // The bubble is shown once and stays, so that each theme can be seen on it too. The
        // keyboard needs at least 15 letter buttons.
        keyboard.Tooltip.Show(keyboard.LetterButtons[14].Transform.Position, keyboard.LetterButtons[14].Letter);
        Dress(1);

        // The season grows without end, 1, 2, 3 and so on, so the choice of a theme has to cope
        // with numbers beyond the two given here.
        void Dress(int season)
        {
            keyboard.SetKeyboardTheme(themes.GetKeyboardThemeDataBySeasonNumber(season));
            Tweens.Wait(ThemeSeconds, () => Dress(season + 1), keyboard);
        }
    }
}

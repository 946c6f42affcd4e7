/*
 * Puts input where the game is busy with something else: celebrations, an opening level, a closing
 * popup, a hint or the summary. Most tests step in frames of a sixtieth of a second, because the
 * moment of a press decides the outcome. OpenWord prepares a keyboard level with hints and coins;
 * Type, Touch and Strike then send raw input without waiting for the game to be ready, unlike
 * Player, which waits for a question or for the letters to rest. The results are read from the
 * repositories, the controllers and the scene.
 */
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// Players who know the next word before the last one has been celebrated.
public class QuickPlayTests : GameTest
{
    const float Frame = 1 / 60f;

    [Theory]
    [InlineData(GameInputType.CircleInput)]
    [InlineData(GameInputType.KeyboardInput)]
    public void Words_found_in_a_row_wait_for_no_celebration_and_each_has_its_own(GameInputType style)
    {
        StartAt(season: 2, level: 0, style);
        // Replaces the player from StartAt, whose steps are four times as long and would blur how
        // soon the next question comes.
        var player = new Player(Game, frames => Step(frames, Frame));
        player.WaitForQuestion();
        var seasons = Game.Resolve<ISeasonsController>();
        var (points, start) = (seasons.MasteryPoints, Time.Now);
        var celebrated = 0;
        // The last word stays unanswered, since no further question would follow it and the wait
        // below would go on into the next level.
        while (seasons.GetCurrentLevelCrossword()!.Words[^1].Id != player.Question!.Id)
        {
            var question = player.Question;
            player.Answer(question, style);
            player.Wait(() => player.Question is { } next && next != question);
            points += question.Answer.Length;
            Assert.Equal(points, seasons.MasteryPoints);
            // Effects at the same position count as one. More than one position at a time shows
            // that an earlier celebration is still running when the next begins.
            celebrated = Math.Max(celebrated, SceneObject.FindAll<FlyingRewardEffect>().DistinctBy(effect => effect.Transform.Position).Count());
        }
        // Game time, not real time: all words but the last have to be done within two seconds.
        Assert.InRange(Time.Now - start, 0, 2);
        Assert.True(celebrated > 1);
        Step(30);
        // The controller had the points at once, while the text may take these steps to catch up.
        Assert.Equal($"{points}", SceneObject.FindFirst<TopBarView>()!.MasteryText.Content);
    }

    [Fact]
    public void A_finger_laid_on_the_lantern_while_the_level_opens_counts_as_soon_as_it_wakes()
    {
        StartAt(season: 2, level: 0);
        // Opened directly, because Start would step four frames and could miss the moment before
        // the level takes input.
        Player.OpenLevel(GameInputType.CircleInput);
        Step(1);
        while (SceneObject.FindFirst<InputLetter>() is null) Step(1, Frame);
        // They take their places a frame later.
        Step(1, Frame);
        // The stroke begins here, while the clue can't be pressed yet. Half a second later only
        // moves follow, without a second Down, so MASH is solved only if this early touch was
        // kept.
        Touch(PointerAction.Down, 'M');
        Assert.False(SceneObject.FindFirst<ClueView>()!.LeftButton.Interactable);
        Step(30, Frame);
        foreach (var letter in "ASH") Touch(PointerAction.Move, letter);
        Touch(PointerAction.Up, 'H');
        Step(30, Frame);
        Assert.Equal(1, Game.Resolve<ICrosswordProgressRepository>().SolvedCount);
    }

    [Fact]
    public void The_streaks_ribbon_makes_way_for_the_next_swipe()
    {
        var player = StartAt(season: 2, level: 0);
        for (var word = 0; word < 2; word++)
        {
            player.WaitForQuestion();
            var question = player.Question!;
            player.Answer(question, GameInputType.CircleInput);
            player.Wait(() => player.Question is { } next && next != question);
        }
        player.Wait(() => SceneObject.FindFirst<StreakRibbonItem>() is not null);
        // Touch steps a single frame, so the ribbon has to be gone by then.
        Touch(PointerAction.Down, SceneObject.FindFirst<InputLetter>()!.Letter);
        Assert.Null(SceneObject.FindFirst<StreakRibbonItem>());
    }

    [Fact]
    public void Letters_typed_while_a_popup_closes_all_count()
    {
        var word = OpenWord();
        var popups = Game.Resolve<IPopupsManager>();
        popups.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data);
        Step(60, Frame);
        popups.OnEscapeClickEventHandler();
        // Only a tenth of a second passes after the escape before the first letter is typed.
        Step(6, Frame);
        Type(word);
        AssertSolved();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_chosen_hint_doesnt_stop_whoever_types_on(int typedBefore)
    {
        var word = OpenWord();
        Type(word[..typedBefore]);
        new Player(Game, frames => Step(frames, Frame)).Click(SceneObject.FindFirst<KeyboardPowerUpsView>()!.RevealSpecificLettersPowerUpButton.Transform.Position);
        Step(40, Frame);
        // The third square is pressed through the pointer as the target of the hint.
        var cell = Screen.FromWorld(SceneObject.FindAll<BaseLetterView>().ElementAt(2).Transform.Position);
        foreach (var action in (PointerAction[])[PointerAction.Down, PointerAction.Up]) PointerInput.Report(action, cell);
        Step(3, Frame);
        // All the remaining letters are typed, with none left out for what the hint may reveal.
        Type(word[typedBefore..]);
        AssertSolved();
    }

    /// Its letters are kept from then on.
    [Fact]
    public void Who_closes_the_window_while_a_hint_lights_up_has_paid_for_it()
    {
        OpenWord();
        var player = new Player(Game, frames => Step(frames, Frame));
        player.Click(SceneObject.FindFirst<KeyboardPowerUpsView>()!.RandomLetterPowerUpButton.Transform.Position);
        player.Wait(HasLetters);
        // Read when the letter is already stored but the charge isn't yet taken. The pause has to
        // take it, or closing the window would give the hint for free.
        var charges = Charges();
        Loop.SetPaused(true);
        Step(5, Frame);
        Assert.Equal(charges - 1, Charges());
        Loop.SetPaused(false);
        Step(90, Frame);
        // Going on after the pause must not take a second charge.
        Assert.Equal(charges - 1, Charges());

        static long Charges() => Game.Resolve<IPlayerInventoryRepository>().PowerUps[PowerUpTypeDTO.RevealRandomLetter];
    }

    /// Hints and keys lie where the way into the level was pressed.
    [Theory]
    [InlineData("reveal-one")]
    [InlineData("V")]
    public void Who_clicks_on_while_the_level_opens_takes_no_hint_and_types_nothing(string button)
    {
        OpenWord();
        // Kept as a position, because the next Start replaces the scene that the button belongs
        // to.
        var place = SceneObject.Find(button)!.Transform.Position;
        var player = Start(GameInputType.KeyboardInput, Frame);
        // The lobby must be clear before the journey button is pressed below. If this condition
        // were still false then, Wait would press that button itself.
        player.Wait(() => SceneObject.FindFirst<LobbyView>() is { IsFading: false } && SceneObject.FindFirst<PopupView>() is null);
        player.Click(SceneObject.FindFirst<LobbyView>()!.JourneyPlayButton.Transform.Position);
        // Twelve clicks with 31 frames each cover about six seconds of the opening.
        for (var click = 0; click < 12; click++)
        {
            player.Click(place);
            Step(30, Frame);
        }
        Assert.False(HasLetters());
        Step(60, Frame);
        // The same click counts after a second's rest, which proves that the place was right and
        // that the earlier clicks were held back.
        player.Click(place);
        Step(60, Frame);
        Assert.True(HasLetters());
    }

    /// Some press Enter after each word, others again and again.
    [Fact]
    public void Enter_leads_on_once_there_is_something_to_see_but_stakes_nothing()
    {
        StartAt(season: 1, level: 4);
        using (var progress = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 4;
        var player = Start(GameInputType.KeyboardInput, Frame);
        // Struck right after the start, so the lobby must still stand. The same key half a second
        // later leads on.
        Strike();
        Assert.NotNull(SceneObject.FindFirst<LobbyView>());
        Step(30, Frame);
        Strike();
        Step(30, Frame);
        Assert.Null(SceneObject.FindFirst<LobbyView>());
        player.PlayLevel(GameInputType.KeyboardInput);

        player.Wait(() => SceneObject.FindFirst<SummaryView>() is not null);
        var (appeared, coins) = (Time.Now, Game.Resolve<IPlayerInventory>().Coins);
        while (SceneObject.FindFirst<SummaryView>() is not null) Strike();
        // The summary may not vanish at the first strike, but repeated strikes have to end it
        // within four seconds.
        Assert.InRange(Time.Now - appeared, 1, 4);
        // Sixty strikes take twelve seconds, and the bet popup has to outlast them with the coins
        // untouched.
        for (var i = 0; i < 60; i++) Strike();
        Assert.NotNull(SceneObject.FindFirst<FinalKestovarAltBetPopupView>());
        Assert.Equal(coins, Game.Resolve<IPlayerInventory>().Coins);

        void Strike()
        {
            Keyboard.ReportKey(Key.Enter, released: true);
            Step(12, Frame);
        }
    }

    /// <summary>
    /// Looks through all words. A missing cell, or one whose letter is '\0', counts as empty.
    /// </summary>
    static bool HasLetters() =>
        Game.Resolve<ICrosswordProgressRepository>().CrosswordDataDictionary.Values.Any(word => word.Any(cell => cell is { Letter: not '\0' }));

    /// A level that has all hints, with its first word selected.
    string OpenWord()
    {
        StartAt(season: 2, level: 1, GameInputType.KeyboardInput);
        using (var progress = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted = 7;
        using (var purse = Game.Resolve<IPlayerInventoryRepository>().GetUpdateBridge()) purse.Data.Coins = 1000;
        // Started a second time, so that the level opens with the progress and the coins written
        // above.
        var player = Start(GameInputType.KeyboardInput);
        player.WaitForQuestion();
        Step(30, Frame);
        return player.Question!.Answer;
    }

    /// <summary>
    /// Holds each key for three frames and leaves one before the next, so a letter takes four
    /// frames, about 15 in a second. Nothing is waited for, so letters also arrive while the game
    /// is busy.
    /// </summary>
    void Type(string letters)
    {
        foreach (var letter in letters)
        {
            Keyboard.ReportLetter(letter, released: false);
            Step(3, Frame);
            Keyboard.ReportLetter(letter, released: true);
            Step(1, Frame);
        }
    }

    void AssertSolved()
    {
        // Two and a half seconds for the word to be accepted. Exactly one has to be solved.
        Step(150, Frame);
        Assert.Equal(1, Game.Resolve<ICrosswordProgressRepository>().SolvedCount);
    }

    /// <summary>
    /// Takes the first letter that matches, so a letter that stands twice on the circle gives the
    /// same one each time. A letter that isn't there throws.
    /// </summary>
    void Touch(PointerAction action, char letter)
    {
        PointerInput.Report(action, Screen.FromWorld(SceneObject.FindAll<InputLetter>().First(shown => shown.Letter == letter).Transform.Position));
        Step(1, Frame);
    }
}

/*
 * Swipes words on the letter circle with simulated pointer events and checks which words the
 * crossword behind it reports. The constructor builds a container with the real input and
 * crossword code and a bystander for each neighbour, then shows the circle and lets it settle.
 * Swipe looks up where the letters stand at that moment, moves the pointer through them and
 * releases it if asked. Reports collect in Events through the handler of state changes, and
 * TakeEvents hands them to the assertions.
 */
using System.Numerics;
using KestovarWords.Analytics;
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// The lantern with the real crossword behind it; the rest of the screen stands still.
public class CircleInputTests : PointerTest
{
    readonly InputCircleView _circle;
    readonly ICircleInputGameController _game;
    readonly CreateControllerCommand _create;
    readonly CrosswordData _crossword;

    public CircleInputTests()
    {
        _circle = new InputCircleTemplate().Instantiate<InputCircleView>(Canvas.Transform);
        _circle.Object.Pin(Build.Bottom);
        var container = new Container("level");
        container.Bind<ILevelThemeMaster>().ToInstance(new SceneObject("Theme").Add<LevelThemeMaster>(it => it.Themes = Looks.ReadThemes()));
        container.Install(_circle.Object.Add<CircleInputInstaller>());
        container.Bind<IMessageBus, MessageBus>();
        container.Bind<IGetViewCommand, GetViewCommand>();
        container.Bind<ICreateControllerCommand, CreateControllerCommand>();
        Leave<IGameView>();
        Leave<IGridView>();
        Leave<ITopBarView>();
        Leave<IClueController>();
        Leave<IPowerUpsController>();
        Leave<IAnalyticsDispatcher>();
        Leave<IDataStorage>();
        Leave<IMonogramFrequenciesRepository>();

        // CAST runs across from column 0 and TINE down from column 3, so the two share the T.
        var crossword = new BalanceCrosswordDTO { Id = Guid.NewGuid(), Words = [Word("CAST", BalancePlacementTypeDTO.Horizontal, 0), Word("TINE", BalancePlacementTypeDTO.Vertical, 3)] };
        _crossword = new CrosswordData(crossword, [], Bystander.Of<IBaseCrosswordProgressRepository>());
        _create = new CreateControllerCommand(container);
        _game = _create.Execute<ICircleInputGameController, CrosswordData>(_crossword);
        _game.SetWordSoupRepositoryType(WordSoupRepositoryType.Default);
        // Notes what was solved or missed and then holds on for a second, in place of the
        // celebration that Run has to wait for.
        _game.HandleGameStateChangedFunc = async changes =>
        {
            // A missed word goes by its answer, not by what was swiped: NITE is noted as not TINE.
            Events.AddRange(changes.FailedWords.Select(word => $"not {word.WordString}"));
            Events.AddRange(changes.SolvedWords.Select(word => word.WordString));
            await Frames.Seconds(1);
        };
        _game.Show();
        Step(10);

        void Leave<T>() where T : class => container.Bind<T>().ToInstance(Bystander.Of<T>());
    }

    static BalanceWordDTO Word(string answer, BalancePlacementTypeDTO placement, int column) => new()
    {
        Id = Guid.NewGuid(),
        Placement = placement,
        StartColumn = column,
        Question = new BalanceQuestionDTO { Answer = answer },
    };

    /// <summary>
    /// A preview that has begun to fade counts as gone, even if its text is still set.
    /// </summary>
    string Preview => _circle.Preview.Get<AlphaGroup>()!.Alpha > 0.9f ? _circle.Preview.Text.Content : "";

    int Lines => _circle.LineContainer.GetActiveChildCount();

    static Vector3 PlaceOf(char letter) => SceneObject.FindAll<InputLetter>().First(shown => shown.Letter == letter).Transform.Position;

    /// Some frames bring several moves, as in life.
    void Swipe(string word, bool release = true)
    {
        var at = PlaceOf(word[0]);
        Press(at.X, at.Y);
        foreach (var letter in word.Skip(1)) DragTo(PlaceOf(letter));
        Step();
        if (!release) return;
        at = PlaceOf(word[^1]);
        Release(at.X, at.Y);
        Step();

        void DragTo(Vector3 next)
        {
            var from = at;
            at = next;
            // Steps follow the second and the fourth of five moves. The fifth shares its frame
            // with the first two towards the next letter, or is left to the Step after the loop.
            for (var part = 1; part <= 5; part++)
            {
                var way = Vector3.Lerp(from, next, part / 5f);
                Move(way.X, way.Y);
                if (part % 2 == 0) Step();
            }
        }
    }

    [Fact]
    public void Words_are_swiped_without_a_wait_and_the_last_one_is_celebrated_to_its_end()
    {
        var end = _game.Run();
        Swipe("CAST");
        Swipe("NITE");
        Assert.Equal("CAST, not TINE", TakeEvents());
        // The wrong word is still being shown.
        Swipe("TINE");
        // A swipe made too early is dropped, not kept for later: after the pause it has to be made
        // again.
        Assert.Equal("", TakeEvents());
        Step(10);
        Swipe("TINE");
        Assert.Equal("TINE", TakeEvents());
        Step(8);
        // Eight steps fall short of the handler's second and four more complete it, so Run must
        // not end with the last word itself.
        Assert.False(end.IsCompleted);
        Step(4);
        Assert.True(end.IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData(false, "CAST")]
    [InlineData(true, "")]
    public void A_finger_that_is_ahead_of_the_lantern_swipes_from_where_it_lies_unless_something_has_opened_over_it(bool isCovered, string told)
    {
        Swipe("TASC");
        Assert.Equal("not CAST", TakeEvents());
        var (down, start) = (PlaceOf('T'), PlaceOf('C'));
        // The finger comes down on T while the wrong word still shows and lies on C when the
        // letters are free again. The word must start there, as CAST, and not with the T that was
        // pressed.
        Press(down.X, down.Y);
        Move(start.X, start.Y);
        Step(2);
        // The popup is gone again before the other letters are touched. Having been covered once
        // is enough to lose the swipe.
        var popup = isCovered ? Place("popup", 0, 0, 1440, 2560).With<Canvas>() : null;
        Step(2);
        popup?.SetActive(false);
        Step(8);
        foreach (var letter in "AST") Move(PlaceOf(letter).X, PlaceOf(letter).Y);
        Release(PlaceOf('T').X, PlaceOf('T').Y);
        Step();
        Assert.Equal(told, TakeEvents());
    }

    [Fact]
    public void Dragging_back_takes_letters_back_even_from_a_full_word()
    {
        // The finger stays down, so even four letters, a full word here, aren't judged yet and can
        // be taken back.
        Swipe("CATS", release: false);
        Step(3);
        Assert.Equal(("CATS", 4), (Preview, Lines));
        var back = PlaceOf('T');
        Move(back.X, back.Y);
        Step();
        Assert.Equal(("CAT", 3), (Preview, Lines));
        back = PlaceOf('A');
        Move(back.X, back.Y);
        Step();
        Assert.Equal(("CA", 2), (Preview, Lines));
    }

    [Fact]
    public void A_letter_counts_where_the_finger_turns_but_not_where_it_only_passes()
    {
        _circle.SetSelectedWord("ABCDEFGH", 8);
        Step(3);
        // The straight way from A to C passes B at 81.
        Swipe("AC", release: false);
        Step(3);
        Assert.Equal("AC", Preview);
        // Short of E, round a corner, and on to H.
        var corner = PlaceOf('E') + new Vector3(0, 75, 0);
        // All 24 moves come without a Step between them, so the turn near E has to be found along
        // the path; where the finger is at the next frame would give only H.
        foreach (var (from, to) in new[] { (PlaceOf('C'), corner), (corner, PlaceOf('H')) })
            for (var part = 1; part <= 12; part++)
            {
                var way = Vector3.Lerp(from, to, part / 12f);
                Move(way.X, way.Y);
            }
        Step(3);
        Assert.Equal("ACEH", Preview);
    }

    [Fact]
    public void A_word_of_another_length_is_no_answer_and_frees_the_letters_at_once()
    {
        // The answer has four letters, so CAT and C are too short to be judged. They leave no
        // report and no pause, and CAST can follow directly.
        Swipe("CAT");
        Swipe("C");
        Assert.Equal("", TakeEvents());
        Swipe("CAST");
        Assert.Equal("CAST", TakeEvents());
    }

    [Fact]
    public void A_letter_that_is_being_lit_when_the_player_leaves_is_accounted_for()
    {
        var grid = _create.Execute<IGridController, CrosswordData>(_crossword);
        grid.Show();
        Step(10);
        var lit = grid.SolveRandomLetters(1, RandomSolvingStrategy.OnlySelectedWord);
        // The grid goes away while the letter is still being lit. The task must finish all the
        // same and name that one letter.
        grid.Dispose();
        Step(2);
        Assert.Single(ResultOf(lit));
    }

    public override void Dispose()
    {
        _game.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}

using KestovarWords.Crossword;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// Letters typed into the real crossword, some of which are lit already.
public class KeyboardGridTests : PointerTest
{
    IGridController _grid = null!;

    void Open(string lit)
    {
        var container = new Container("level");
        container.Bind<ILevelThemeMaster>().ToInstance(new SceneObject("Theme").Add<LevelThemeMaster>(it => it.Themes = Looks.ReadThemes()));
        container.Install(new KeyboardTemplate().Instantiate(Canvas.Transform).Add<KeyboardInputInstaller>());
        container.Bind<IGetViewCommand, GetViewCommand>();
        container.Bind<ICreateControllerCommand, CreateControllerCommand>();
        container.Bind<IGridView>().ToInstance(Bystander.Of<IGridView>());
        var crossword = new BalanceCrosswordDTO { Id = Guid.NewGuid(), Words = [Word("SOAP", row: 0), Word("PIE", row: 2)] };
        Dictionary<string, LetterData?[]> progress = new()
        {
            ["SOAP"] = [.. lit.Select(letter => letter == '.' ? null : new LetterData { Letter = letter, Submitted = true })],
            ["PIE"] = new LetterData?[3],
        };
        _grid = new CreateControllerCommand(container)
            .Execute<IGridController, CrosswordData>(new CrosswordData(crossword, progress, Bystander.Of<IBaseCrosswordProgressRepository>()));
        _grid.StateChangedEvent += state =>
        {
            Events.AddRange(state.FailedWords.Select(word => $"not {word.CurrentWord}"));
            Events.AddRange(state.SolvedWords.Select(word => word.WordString));
        };
        _grid.Show();
        Step(10);
    }

    static BalanceWordDTO Word(string answer, int row) => new()
    {
        Id = Guid.NewGuid(),
        Placement = BalancePlacementTypeDTO.Horizontal,
        StartRow = row,
        Question = new BalanceQuestionDTO { Answer = answer },
    };

    [Theory]
    [InlineData("S...", "SOAP", "SOAP")]
    [InlineData("S...", "OAP", "SOAP")]
    [InlineData("SO..", "SOAP", "SOAP")]
    [InlineData("SO..", "AP", "SOAP")]
    [InlineData(".O..", "SAP", "SOAP")]
    [InlineData("...P", "SOA", "SOAP")]
    [InlineData("S...", "<OE<AP", "SOAP")]
    [InlineData("....", "SOEPSOAP", "not SOEP, SOAP")]
    [InlineData("S..P", "OESOA", "not SOEP, SOAP")]
    [InlineData("....", "SOEP<<<<SOAP", "not SOEP, SOAP")]
    public void A_word_is_typed_whole_or_without_its_lit_beginning(string lit, string typed, string told)
    {
        Open(lit);
        foreach (var key in typed)
        {
            if (key == '<') _grid.BackspaceInvoke();
            else _grid.Type(key);
            Step();
        }
        Assert.Equal(told, TakeEvents());
    }

    [Fact]
    public void The_cursor_moves_on_when_a_hint_lights_its_window()
    {
        Open("S...");
        for (var hint = 0; hint < 2; hint++)
        {
            _grid.SolveRandomLetters(1, RandomSolvingStrategy.OnlySelectedWord);
            Step(10);
            Assert.Single(SceneObject.FindAll<LetterView>(), cell => cell.Get<Animator>()!.GetBool("Selected"));
        }
    }
}

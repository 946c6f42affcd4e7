/*
 * Types letters into a real crossword grid and compares the words it reports, right and wrong,
 * with what a player would expect. Open lays out the words with some letters lit, connects the
 * keyboard to the grid and notes each reported word in Events. Strike then plays a string of keys,
 * one frame apiece, and TakeEvents returns the reports in their order. A wrong answer is a cost to
 * the player, so the expected strings fix how often one is reported as well as what gets solved.
 */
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

    /// Answers, each with a dot for every dark window, and small letters that a crossing word has left there.
    void Open(params (string Answer, string Lit)[] words) => Open([.. words.Select((word, i) => Word(word.Answer, row: 2 * i))], words);

    /// <summary>
    /// Here placed says where the words lie and words says what is lit in them, matched by the
    /// answer. The shorter overload puts word i in row 2 * i, so an empty row keeps neighbours from
    /// touching.
    /// </summary>
    void Open(List<BalanceWordDTO> placed, params (string Answer, string Lit)[] words)
    {
        var container = new Container("level");
        container.Bind<ILevelThemeMaster>().ToInstance(new SceneObject("Theme").Add<LevelThemeMaster>(it => it.Themes = Looks.ReadThemes()));
        var panel = new KeyboardTemplate().Instantiate(Canvas.Transform).Pin(Build.Bottom);
        container.Install(panel.Add<KeyboardInputInstaller>());
        container.Bind<IGetViewCommand, GetViewCommand>();
        container.Bind<ICreateControllerCommand, CreateControllerCommand>();
        container.Bind<IGridView>().ToInstance(Bystander.Of<IGridView>());
        var crossword = new BalanceCrosswordDTO { Id = Guid.NewGuid(), Words = placed };
        // Keyed by answer, so no answer may occur twice. S... becomes a submitted S and three
        // nulls, while the small k of ...k becomes a K that is present but not submitted and can
        // be typed over.
        var progress = words.ToDictionary(
            word => word.Answer,
            word => word.Lit.Select(letter => letter == '.' ? null : new LetterData { Letter = char.ToUpper(letter), Submitted = char.IsUpper(letter) }).ToArray());
        _grid = new CreateControllerCommand(container)
            .Execute<IGridController, CrosswordData>(new CrosswordData(crossword, progress, Bystander.Of<IBaseCrosswordProgressRepository>()));
        _grid.StateChangedEvent += state =>
        {
            // A failure notes the letters that stood in the windows and a success notes the
            // answer, which gives reports such as not SOEP, SOAP.
            Events.AddRange(state.FailedWords.Select(word => $"not {word.CurrentWord}"));
            foreach (var word in state.FailedWords) word.PulseWordSolvationFailedAsync();
            Events.AddRange(state.SolvedWords.Select(word => word.WordString));
        };
        var keyboard = panel.Get<KeyboardInputView>()!;
        // Letters travel through the keyboard view to the grid, whereas Strike calls the grid
        // itself for Backspace and hints.
        keyboard.OnCharacterClickEvent += letter => _grid.SetSelectedLetter(letter);
        keyboard.EnableInput(true);
        keyboard.Show();
        _grid.Show();
        Step(10);
    }

    /// Letters, a < for Backspace, the number of a cell to touch, a ! if that shall light it, and a blank for a pause.
    void Strike(string keys)
    {
        // A digit counts the cells from 0 in the order the scene finds them. The ! comes before
        // its number: SIEP!1!2 lights the O in cell 1 and the A in cell 2, which turns SIEP into
        // SOAP.
        foreach (var key in keys)
        {
            if (key == ' ') Step(10);
            else if (key == '!') _grid.ForceSolveSelectedLetter();
            else if (char.IsDigit(key)) SceneObject.FindAll<LetterView>().ElementAt(key - '0').OnPointerClick(new PointerEvent());
            else if (key == '<') _grid.BackspaceInvoke();
            else Keyboard.ReportLetter(key, released: false);
            Keyboard.ReportLetter(key, released: true);
            Step();
        }
    }

    /// <summary>
    /// Repeated answers are dropped because Open can't take the same one twice.
    /// </summary>
    static string[] AnswersOfFirstSeasons() =>
        [.. DefaultFiles.Read<SeasonsBalanceDTO>("Balance/Seasons").Seasons.Take(3)
            .SelectMany(season => season.Levels).SelectMany(level => level.Crossword.Words).Select(word => word.Answer).Distinct()];

    /// <summary>
    /// The column is left at 0, so a word across and a word down meet in the first column: SPOT
    /// from row 0 shares its P with PIE in row 1.
    /// </summary>
    static BalanceWordDTO Word(string answer, int row, BalancePlacementTypeDTO placement = BalancePlacementTypeDTO.Horizontal) => new()
    {
        Id = Guid.NewGuid(),
        Placement = placement,
        StartRow = row,
        Question = new BalanceQuestionDTO { Answer = answer },
    };

    /// <summary>
    /// Lit letters may be typed or left out: S... takes both SOAP and OAP. After a wrong answer the
    /// player may go back, touch a cell or start over. A struck letter can serve twice: in
    /// SOEP&lt;SOAP the S first fills the gap at the end and costs as SOES, then counts as the
    /// start of SOAP, which OAP completes.
    /// </summary>
    [Theory]
    [InlineData("S...", "SOAP", "SOAP")]
    [InlineData("S...", "OAP", "SOAP")]
    [InlineData("SO..", "SOAP", "SOAP")]
    [InlineData("SO..", "AP", "SOAP")]
    [InlineData(".O..", "SAP", "SOAP")]
    [InlineData("...P", "SOA", "SOAP")]
    [InlineData("S...", "<OE<AP", "SOAP")]
    [InlineData("...P", "SOAPIE", "SOAP, PIE")]
    [InlineData("...P", "SOAPPIE", "SOAP, PIE")]
    [InlineData("...k", "SOAP", "SOAP")]
    [InlineData("....", "SOEPSOAP", "not SOEP, SOAP")]
    [InlineData("S..P", "OESOA", "not SOEP, SOAP")]
    [InlineData("....", "SOEP<<<<SOAP", "not SOEP, SOAP")]
    [InlineData("....", "SOAE<P", "not SOAE, SOAP")]
    [InlineData("....", "SOEP<<AP", "not SOEP, SOAP")]
    [InlineData("...P", "SOEP<<AP", "not SOEP, SOAP")]
    [InlineData("....", "SOEP2A", "not SOEP, SOAP")]
    [InlineData("....", "SIEP1<OA", "not SIEP, not SOEP, SOAP")]
    [InlineData("....", "SOEP<<2<O2AP", "not SOEP, SOAP")]
    [InlineData("....", "2E2<A0SO3P", "SOAP")]
    [InlineData("....", "SE!1AP", "SOAP")]
    [InlineData("....", "SOET!0<<AP", "not SOET, SOAP")]
    [InlineData("....", "SIEP!1!2", "not SIEP, SOAP")]
    [InlineData("....", "SIEP<!3", "not SIEP, not SIEP")]
    [InlineData("....", "SIEP1O<", "not SIEP, not SOEP")]
    [InlineData("....", "SO2AKSOAP", "not SOAK, SOAP")]
    [InlineData("....", "SOEP<SOAP", "not SOEP, not SOES, SOAP")]
    [InlineData("S...", "OEP<OAP", "not SOEP, not SOEO, SOAP")]
    [InlineData("....", "SOEP<TSOAP", "not SOEP, not SOET, SOAP")]
    [InlineData("...P", "SO2EPSOAP", "not SOEP, SOAP")]
    [InlineData("....", "SOEP2TSOAP", "not SOEP, not SOTP, SOAP")]
    [InlineData("....", "2SOAP", "SOAP")]
    [InlineData("S...", "SOEP<<<SOAP", "not SOEP, SOAP")]
    [InlineData(".O..", "SOEP<<<<<SOAP", "not SOEP, SOAP")]
    public void A_word_lights_up_however_it_is_typed_and_mended(string lit, string typed, string told)
    {
        // PIE waits as the next word and shows where surplus letters go. With ...P the word is
        // full after SOA, so the P of SOAPIE begins PIE, while in SOAPPIE the first P still
        // belongs to SOAP.
        Open(("SOAP", lit), ("PIE", "..."));
        Strike(typed);
        Assert.Equal(told, TakeEvents());
    }

    /// The letter after a lit end may belong to either word, and only the next ones tell.
    [Theory]
    [InlineData("NOSE", "...E", "ESSAY", "..S..", "NOSE SAY", "NOSE, ESSAY")]
    [InlineData("NOSE", "...E", "ESSAY", "..S..", "NOS ESSAY", "NOSE, ESSAY")]
    [InlineData("ARIA", "...A", "PIE", "...", "ARXARI", "not ARXA, ARIA")]
    [InlineData("ARIA", "...A", "PIE", "...", "ARXAARIAPIE", "not ARXA, ARIA, PIE")]
    [InlineData("ARIA", "...A", "PIE", "...", "AR2XARIA", "not ARXA, ARIA")]
    [InlineData("EEL", "...", "PIE", "...", "XEL<EELPIE", "not XEL, not XEE, EEL, PIE")]
    [InlineData("MASS", "..S.", "PIE", "...", "OASSMASSPIE", "not OASS, MASS, PIE")]
    [InlineData("BLEEP", "..E..", "PIE", "...", "BXEEPBLEEPPIE", "not BXEEP, BLEEP, PIE")]
    [InlineData("BLEEP", "..E..", "PIE", "...", "BXEPBLEPPIE", "not BXEEP, BLEEP, PIE")]
    [InlineData("BLEEP", "BLE..", "PIE", "...", "EX<PPIE", "BLEEP, PIE")]
    [InlineData("WIFE", ".I..", "PIE", "...", "WX<IFEPIE", "WIFE, PIE")]
    public void No_struck_letter_gets_lost_between_two_words(string first, string lit, string second, string litThere, string typed, string told)
    {
        // With NOSE lit as ...E and ESSAY as ..S.., NOS fills the first word. The E that follows
        // is either its typed end or the start of ESSAY, and both NOSE SAY and NOS ESSAY must
        // solve the two.
        Open((first, lit), (second, litThere));
        // In ARXARI the lit A completes ARXA after three strokes. The next A may repeat that end
        // or begin the word again, and here ARI has to give ARIA without a further failure.
        Strike(typed);
        Assert.Equal(told, TakeEvents());
    }

    [Theory]
    [InlineData("SPOT", "not PAE, SPOT")]
    [InlineData("SX", "not PAE, not XAE")]
    public void A_wrong_answer_costs_again_only_if_the_word_across_it_changes_it(string across, string told)
    {
        // The P of PIE is the second letter of SPOT. Typing SPOT puts the same P there, so PAE
        // isn't reported again; the X of SX replaces it, and XAE is a new wrong answer.
        Open([Word("PIE", row: 1), Word("SPOT", row: 0, BalancePlacementTypeDTO.Vertical)], ("PIE", "..."), ("SPOT", "...."));
        Strike("PAE");
        _grid.SelectNextWord();
        Strike(across);
        Assert.Equal(told, TakeEvents());
    }

    /// Behind a wrong answer, or from a chosen window round the end.
    [Theory]
    [InlineData("EEL", "...", "XXEEA<L", "not XXE")]
    [InlineData("SONS", "S...", "2OXS", "not SSOX")]
    public void No_letter_can_be_tried_for_nothing(string answer, string lit, string typed, string told)
    {
        // In 2OXS the O and the X go into the cells 2 and 3 and the S comes round to cell 1, which
        // costs as SSOX. In XXEEA<L nothing is reported after XXE: the word isn't lit by a letter
        // that was swapped on the way.
        Open((answer, lit));
        Strike(typed);
        Assert.Equal(told, TakeEvents());
    }

    /// The click selects the other one of the two.
    [Theory]
    [InlineData("POST", 1, "XIE0PPOST", "not XIE, PIE, POST")]
    [InlineData("APE", 0, "XIE0XXAPE", "not XIE, not XXA, PIE, APE")]
    public void A_word_is_typed_whole_although_its_letters_mend_another_one_meanwhile(string across, int row, string typed, string told)
    {
        // In the second case XXA fails, and its A then serves as the first letter of APE. The P
        // mends PIE on the way, and the E must still reach APE, though another word has just been
        // solved.
        Open([Word("PIE", row: 1), Word(across, row, BalancePlacementTypeDTO.Vertical)], ("PIE", "..."), (across, new string('.', across.Length)));
        Strike(typed);
        Assert.Equal(told, TakeEvents());
    }

    /// Bits for the letters that are lit in each word.
    public static MatrixTheoryData<int, bool> LitLetters { get; } = new([0b1, 0b10, 0b100, 0b1000, 0b10000, 0b110, 0b1010], [false, true]);

    /// A letter that stands twice may be meant for either window.
    [Theory]
    [MemberData(nameof(LitLetters))]
    public void The_words_of_the_first_seasons_come_out_right_in_a_row_typed_either_way(int lit, bool isWhole)
    {
        var answers = AnswersOfFirstSeasons();
        Open([.. answers.Select(answer => (answer, string.Concat(answer.Select((letter, i) => IsLit(i) ? letter : '.'))))]);
        // With 0b110, CAST would be typed as CAST if whole and as CT if not. The words follow each
        // other without a pause, so one misplaced letter would upset those after it.
        foreach (var answer in answers) Strike(string.Concat(answer.Where((_, i) => isWhole || !IsLit(i))));
        Assert.Equal(string.Join(", ", answers), TakeEvents());

        bool IsLit(int letter) => (lit >> letter & 1) > 0;
    }

    /// The hint may light what was typed, the letter at the cursor, or any other.
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void Who_types_a_word_whole_goes_on_after_a_hint_as_before(int typedBefore, int hints)
    {
        // Five letters with the second lit leave four dark. One typed letter and two hints take at
        // most three of these, so the word can't be finished before the rest is typed.
        string[] answers = [.. AnswersOfFirstSeasons().Where(answer => answer.Length > 4)];
        Open([.. answers.Select(answer => (answer, $".{answer[1]}" + new string('.', answer.Length - 2)))]);
        foreach (var answer in answers)
        {
            Strike(answer[..typedBefore]);
            // No frame runs between the hint and the next stroke, and the rest is typed in full,
            // including any letter the hint has just lit.
            _grid.SolveRandomLetters(hints, RandomSolvingStrategy.OnlySelectedWord);
            Strike(answer[typedBefore..]);
        }
        Assert.Equal(string.Join(", ", answers), TakeEvents());
    }

    [Fact]
    public void A_wrong_word_shows_where_it_is_dark_until_its_windows_rest_or_hold_other_letters()
    {
        Open(("SOAP", "S..."));
        Strike("OEP");
        // The marks cover each dark window of the wrong word, even those of O and P, which were
        // right; the lit S is left out.
        Assert.Equal(".xxx", Wrong());
        Strike("<");
        // Going back unmarks just the window that was emptied, and filling it with the same P
        // brings the whole mark back.
        Assert.Equal(".xx.", Wrong());
        Strike("P");
        Assert.Equal(".xxx", Wrong());
        Strike("O");
        // This O starts the word over, and with it the marks vanish from the later windows too.
        Assert.Equal("....", Wrong());
        Strike("EP");
        // The answer is wrong again, but after a few frames the marks go by themselves without
        // another key.
        Step(5);
        Assert.Equal("....", Wrong());

        static string Wrong() =>
            string.Concat(SceneObject.FindAll<LetterView>().Select(cell => cell.Transform.Find("Body/cell-wrong")!.Object.Active ? 'x' : '.'));
    }

    [Fact]
    public void The_cursor_moves_on_when_a_hint_lights_its_window()
    {
        Open(("SOAP", "S..."));
        for (var hint = 0; hint < 2; hint++)
        {
            // The hint may light the very window where the cursor stands. Three windows are dark
            // at first, so after two hints one is left for the cursor to move to.
            _grid.SolveRandomLetters(1, RandomSolvingStrategy.OnlySelectedWord);
            Step(10);
            // Exactly one cell may be selected: none would mean that the cursor got lost, two that
            // the old window kept it.
            Assert.Single(SceneObject.FindAll<LetterView>(), cell => cell.Get<Animator>()!.GetBool("Selected"));
        }
    }
}

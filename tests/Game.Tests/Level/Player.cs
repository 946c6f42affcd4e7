using System.Numerics;
using KestovarWords.App;
using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// Plays what the screen shows: reads the clue, knows the answer, and enters it with the pointer.
public sealed class Player(Container game, Action<int> step, Action<PointerAction, Vector2>? pointer = null)
{
    const int Patience = 600;

    readonly ISeasonsController _seasons = game.Resolve<ISeasonsController>();

    /// Stakes what the popup proposes instead of closing it.
    public bool Wagers { get; init; }

    IBaseCrosswordProgressRepository Progress => _seasons.GetCurrentLevel()!.Type is LevelType.Final or LevelType.FinalAlt
        ? game.Resolve<IFinalKestovarAltCrosswordProgressRepository>()
        : game.Resolve<ICrosswordProgressRepository>();

    /// Opens the player's next level without the way there: the scene stands a few frames later.
    public static void OpenLevel(GameInputType style)
    {
        var application = GameApplication.Start(new LaunchOptions { InputType = style }, new PhoneInstaller());
        application.Resolve<IDataBucket>().Put(new GameSceneParameters(new GameSyncDTO()));
        Scenes.Load(SceneNames.Game);
    }

    /// What the clue on the screen asks for, or none while no question waits for an answer.
    public BalanceWordDTO? Question
    {
        get
        {
            if (SceneObject.FindFirst<ClueView>() is not { } clue || !clue.LeftButton.Interactable || SceneObject.FindFirst<FtuePopupView>() is not null) return null;
            return _seasons.GetCurrentLevelCrossword()?.Words.FirstOrDefault(word => word.Question.Clue == clue.ActiveText.Content);
        }
    }

    public void WaitForQuestion() => Wait(() => Question is not null);

    /// Goes on from the lobby by itself, and closes whatever opens there on the way.
    public void Wait(Func<bool> condition)
    {
        for (var i = 0; i < Patience; i++)
        {
            if (condition()) return;
            if (SceneObject.FindFirst<PopupView>() is { } popup) Close(popup);
            else if (SceneObject.FindFirst<LobbyView>() is { IsFading: false } lobby) Click(lobby.JourneyPlayButton.Transform.Position);
            else step(1);
        }
        throw new TimeoutException($"It never came. Level {_seasons.TotalPlayerLevel}, question {Question?.Answer ?? "none"}.");
    }

    /// Answers all that the level asks, if wanted with a wrong answer after the first right one.
    public void PlayLevel(GameInputType style, bool withMistake = false)
    {
        var level = _seasons.TotalPlayerLevel;
        for (var solved = 0; _seasons.TotalPlayerLevel == level; solved++)
        {
            Wait(() => Question is not null || _seasons.TotalPlayerLevel > level);
            if (Question is not { } question) return;
            if (withMistake && solved == 1)
            {
                AnswerWrongly(question, style);
                Wait(() => Question == question);
            }
            Answer(question, style);
            Wait(() => Question?.Id != question.Id);
        }
    }

    public void Answer(BalanceWordDTO word, GameInputType style)
    {
        if (style == GameInputType.CircleInput) Swipe(word.Answer);
        else Type(word, word.Answer);
    }

    public void AnswerWrongly(BalanceWordDTO word, GameInputType style)
    {
        if (style == GameInputType.CircleInput) Swipe(word.Answer[1..] + word.Answer[0]);
        else Type(word, string.Concat(word.Answer.Select((letter, i) => IsLit(word, i) ? letter : Other(letter))));
    }

    static char Other(char letter) => letter == 'Z' ? 'A' : (char)(letter + 1);

    bool IsLit(BalanceWordDTO word, int cell) => Progress.CrosswordDataDictionary[word.Answer][cell] is { Submitted: true };

    /// One stroke from letter to letter. Where a letter stands twice, each is used once.
    void Swipe(string word)
    {
        WaitForLetters();
        var letters = SceneObject.FindAll<InputLetter>().ToList();
        for (var i = 0; i < word.Length; i++)
        {
            var letter = letters.Find(letter => letter.Letter == word[i]) ?? throw new InvalidOperationException($"{word[i]} isn't on the circle.");
            letters.Remove(letter);
            Report(i == 0 ? PointerAction.Down : PointerAction.Move, letter.HitBox.Transform.Position);
            if (i == word.Length - 1) Report(PointerAction.Up, letter.HitBox.Transform.Position);
        }
        step(1);
    }

    /// After a mistake a misleading letter may leave the circle, and the others close up.
    void WaitForLetters()
    {
        Vector3[] before;
        do
        {
            before = Places();
            step(1);
        }
        while (!before.SequenceEqual(Places()));

        static Vector3[] Places() => [.. SceneObject.FindAll<InputLetter>().Select(letter => letter.HitBox.Transform.Position)];
    }

    void Type(BalanceWordDTO word, string letters)
    {
        var level = _seasons.TotalPlayerLevel;
        foreach (var letter in letters)
        {
            // The keys on the screen take nothing while a wrong word is shown.
            Wait(() => Question is not null || _seasons.TotalPlayerLevel > level);
            // Its last letters may have been lit by crossing words.
            if (Question != word) return;
            Click(SceneObject.FindAll<KeyboardButton>().Single(key => key.Letter == letter).Transform.Position);
            step(2);
        }
    }

    /// Taps the summary away, unless it is over already.
    public void SkipSummary()
    {
        Wait(() => SummaryIsTold || Question is not null);
        if (SummaryIsTold) Click(Vector3.Zero);
        WaitForQuestion();
    }

    /// Whether nothing lies over it: a popup takes no press before it can be read.
    public static bool CanPress(SceneObject target) => PointerInput.CanClick(target);

    /// What explains something goes on with any tap.
    void Close(PopupView popup)
    {
        var name = Wagers && popup is FinalKestovarAltBetPopupView ? "Go" : "Close";
        var cross = popup is FtuePopupView ? popup.Transform : popup.Object.GetAllInChildren<TarvoButton>().FirstOrDefault(button => button.Name == name)?.Transform;
        if (cross is not null && CanPress(cross.Object)) Click(cross.Position);
        else step(1);
    }

    static bool SummaryIsTold => SceneObject.FindFirst<SummaryView>() is { Animations.TapToSkipObject.Active: true };

    public void Click(Vector3 place)
    {
        Report(PointerAction.Move, place);
        Report(PointerAction.Down, place);
        Report(PointerAction.Up, place);
        step(1);
    }

    void Report(PointerAction action, Vector3 place) => (pointer ?? PointerInput.Report)(action, Screen.FromWorld(place));
}

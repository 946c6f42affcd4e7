/*
 * Checks what tutorials are told while a level is played. Listener is subscribed to two kinds of
 * events and writes each into Heard as a line of text. The test then answers wrongly, answers
 * rightly and uses a power-up, waiting for the game after each, and compares the lines in order.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;

namespace KestovarWords.Tests;

public class TutorialEventTests : GameTest
{
    const GameInputType Style = GameInputType.CircleInput;

    /// Never begins.
    sealed class Listener : ITutorial
    {
        public List<string> Heard { get; } = [];

        public string TutorialName => "";
        public bool IsAvailable => true;
        public bool IsCompleted => false;
        public bool IsBlocked => false;

        /// <summary>
        /// The executor shows an event here before it starts a tutorial, so this is the place to
        /// note it. Returning false keeps the tutorial from beginning, and the level goes on
        /// undisturbed.
        /// </summary>
        public bool CheckEventCondition(IGameEvent? happened)
        {
            Heard.Add(happened switch
            {
                WordEnterEvent word => $"{(word.IsCorrect ? "right" : "wrong")} after {word.IncorrectTries}, {word.SolvedWordsCount} solved",
                PowerUpUseEvent help => $"{help.PowerUpType}, {help.SolvedWordsCount} solved",
                _ => "",
            });
            return false;
        }

        public Task<bool> TryExecute(IGameEvent? happened, CancellationToken token) => Task.FromResult(false);
        public Task Execute(CancellationToken token) => Task.CompletedTask;
    }

    [Fact]
    public void Tutorials_hear_how_the_player_gets_on()
    {
        // Started twice: this game offers the progress that is written next, and the second start
        // plays from there.
        Start(Style);
        using (var bridge = Game.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (bridge.Data.SeasonNumber, bridge.Data.LevelIndex, bridge.Data.TotalLevelsCompleted) = (3, 0, 12);
        var player = Start(Style);
        player.WaitForQuestion();
        var (listener, executor) = (new Listener(), Game.Resolve<IFtueExecutor>());
        // Subscribed when the question is already showing and nothing has been answered, so the
        // first line heard belongs to the wrong answer.
        foreach (var happened in (Type[])[typeof(WordEnterEvent), typeof(PowerUpUseEvent)]) executor.SubscribeTutorial(happened, listener);
        var question = player.Question!;
        player.AnswerWrongly(question, Style);
        // A wrong answer brings the same question back; answering before that would come too
        // early.
        player.Wait(() => player.Question == question);
        player.Answer(question, Style);
        player.Wait(() => player.Question is { } next && next != question);
        player.Click(SceneObject.FindFirst<CirclePowerUpsView>()!.RandomLetterPowerUpButton.Transform.Position);
        player.Wait(() => listener.Heard.Count > 2);
        // The right answer reports the one wrong try before it and already counts its own word as
        // solved.
        Assert.Equal(["wrong after 1, 0 solved", "right after 1, 1 solved", "RevealRandomLetter, 1 solved"], listener.Heard);
    }
}

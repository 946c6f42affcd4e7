/*
 * Starts the game on its own data, moves the progress to the level with the most letters and lets
 * a Player think, swipe and solve there. Each kind of play is measured with the window and, once
 * that is disposed, with the loop alone; in between, the engine's full repaint is compared with
 * BareDrawing. Step records every frame into the shared variable costs by calling the shared
 * variable frame. Measure replaces the first, and the second is exchanged before the last
 * measurements.
 */
using System.Diagnostics;
using System.Numerics;
using KestovarWords.App;
using KestovarWords.Benchmark;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using KestovarWords.Tests;

// Plays the largest level in a hidden window and prints what its frames cost.
// Compiled ahead, as players have it: tools/build tests/Benchmark build/benchmark && build/benchmark/Benchmark
const int Width = 540, Height = 960, Thinking = 600, Strokes = 6, MovesPerLetter = 8;

using var folder = new DataFolder();
Font.Prepare();
Screen.Resize(Width, Height);
LoadingScenery.Prepare();
using var window = new Window("Benchmark", Width, Height, hidden: true);
using var loop = new GameLoop();
var application = GameApplication.Start(new LaunchOptions { InputType = GameInputType.CircleInput }, new PhoneInstaller());
application.Resolve<IUserDataRepository>().IsFirstLaunch = false;
Scenes.Load(SceneNames.Bootstrap);
while (loop.Painter.CallCount == 0) window.Frame(loop, 1 / 60f);
// Counted from the start of the process, so loading the runtime is included.
var firstPicture = SecondsSinceStart();

GoToLargestLevel();
// Step needs somewhere to write from its first call. What is gathered here is never printed; the
// first Measure puts a new object in its place.
var costs = new FrameCosts();
var frame = () => window.Frame(loop, 1 / 60f);
while (Scenes.Active.Name != SceneNames.Game) Step();
var player = new Player((Container)Scenes.Active.Injector!, Step, Point);
player.WaitForQuestion();
var firstQuestion = SecondsSinceStart();

// Everything has happened once before it is measured.
Think();
Swipe();
Solve();

// The tuple is filled from left to right. Each Solve uses up one word, so with the warm-up and the
// later round the level must offer at least three, and one more to follow.
var (thinking, swiping, solving) = (Measure(Think), Measure(Swipe), Measure(Solve));
var picture = Describe();
var (engine, bare) = (new FrameCosts(), new FrameCosts());
// Taking turns lets a slow spell of the machine fall on both sides. Five rounds of 40 give 200
// frames each.
for (var round = 0; round < 5; round++)
{
    // Made anew in each round, because the engine's frames in between may leave other things bound
    // and Draw does not bind them again.
    var drawing = new BareDrawing(loop.Painter.Shown);
    for (var i = 0; i < 40; i++)
        bare.Measure(() =>
        {
            drawing.Draw();
            window.Show();
        });
    for (var i = 0; i < 40; i++)
        engine.Measure(() =>
        {
            // Asks for the whole picture, so that the engine has as much to draw as the bare side.
            loop.Painter.Repaint();
            window.Frame(loop, 1 / 60f);
        });
}
var memory = Process.GetCurrentProcess().WorkingSet64;

// The same again with nothing to draw on leaves what our own code takes.
window.Dispose();
// Step reads this variable at each call, so the same play now runs without the window.
frame = () => loop.Step(1 / 60f);
var (thinkingCode, swipingCode, solvingCode) = (Measure(Think), Measure(Swipe), Measure(Solve));

// The limits are only printed for the reader; nothing here compares them with the results.
Console.WriteLine($"""
    {picture}
    start to first picture  {firstPicture,6:f2} s    at most 0.7
    start to first question {firstQuestion,6:f2} s
    resident memory         {memory >> 20,6} MB
    whole picture anew      {engine.Median,6:f2} ms   with bare GL {bare.Median:f2}: the engine takes {engine.Median / bare.Median:f2} times as long, at most 1.2

                 whole frame, ms     our code, ms        managed bytes a frame
                 median  slowest     median  slowest     median     most
    """);
Print("thinking", thinking, thinkingCode);
Print("swiping", swiping, swipingCode);
Print("right word", solving, solvingCode);
Console.WriteLine($"bare GL     {bare.Median,7:f2} {bare.Slowest,8:f2}     what this machine gives just now");
Console.WriteLine("at most        6       16        0.3                    0        0");

// Size is the sum of the answers' lengths, so a letter shared by two words counts twice. The index
// is the level's place within its season, from 0. Of equal levels the first one wins.
void GoToLargestLevel()
{
    var seasons = application.Resolve<ISeasonsBalanceRepository>().Seasons.Values;
    var (number, index, _) = seasons
        .SelectMany(season => season.Levels.Select((level, i) => (season.Number, i, Letters: level.Crossword.Words.Sum(word => word.Answer.Length))))
        .MaxBy(level => level.Letters);
    using var progress = application.Resolve<ISeasonsProgressRepository>().GetUpdateBridge();
    (progress.Data.SeasonNumber, progress.Data.LevelIndex) = (number, index);
}

FrameCosts Measure(Action play)
{
    costs = new FrameCosts();
    play();
    return costs;
}

// 600 frames of 1/60 second are ten seconds of play without a touch.
void Think() => Step(Thinking);

void Swipe()
{
    for (var i = 0; i < Strokes; i++)
    {
        player.AnswerWrongly(player.Question!, GameInputType.CircleInput);
        player.WaitForQuestion();
    }
}

void Solve()
{
    var question = player.Question!;
    player.Answer(question, GameInputType.CircleInput);
    // The question may be null between two words, so only another one that is there ends the wait.
    player.Wait(() => player.Question is { } next && next != question);
}

void Step(int frames = 1)
{
    for (var i = 0; i < frames; i++) costs.Measure(frame);
}

// A finger takes its time from letter to letter.
void Point(PointerAction action, Vector2 pixel)
{
    // A move from 0 to 80 pixels is reported at 10, 20 and so on to 70, with a frame after each,
    // and then at 80. The frame after the last report is left to the caller. Down and up are
    // reported once.
    var from = PointerInput.Position;
    for (var i = 1; action == PointerAction.Move && i < MovesPerLetter; i++)
    {
        PointerInput.Report(action, Vector2.Lerp(from, pixel, i / (float)MovesPerLetter));
        Step();
    }
    PointerInput.Report(action, pixel);
}

// StartTime is local time, so it is compared with Now and not with UtcNow.
static double SecondsSinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

string Describe()
{
    var (images, glyphs) = (SceneObject.FindAll<Image>().Count(), SceneObject.FindAll<Text>().Sum(text => text.Content.Count(letter => letter != ' ')));
    return $"{Width} by {Height}: {images} images, {glyphs} glyphs, {loop.Painter.CallCount} draw calls";
}

static void Print(string play, FrameCosts whole, FrameCosts code) => Console.WriteLine(
    $"{play,-11} {whole.Median,7:f2} {whole.Slowest,8:f2} {code.Median,10:f3} {code.Slowest,8:f2} {whole.MedianBytes,10} {whole.MostBytes,8}");

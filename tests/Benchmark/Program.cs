using System.Diagnostics;
using System.Numerics;
using KestovarWords.Benchmark;
using KestovarWords.Engine;

// usage: Benchmark [--shot FILE]
// Measures a full level, or saves a picture of an ordinary one.
var isShot = args is ["--shot", _];
Screen.Resize(540, 960);
var landscape = SpriteLibrary.Prepare(SpriteLibrary.Landscape("harbour"));
var hasScreen = Environment.GetEnvironmentVariable("DISPLAY") is not null;
using var window = new Window("Benchmark", isShot ? 720 : 540, isShot ? 1280 : 960, hidden: isShot || !hasScreen);
var loop = new GameLoop();
landscape.Wait();
var screen = new LevelScreen(isFull: !isShot).Build();
var lantern = screen.Transform.Find("Lantern")!;
window.Frame(loop, 1 / 60f);
var firstPicture = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

if (isShot)
{
    for (var i = 0; i < 30; i++)
    {
        window.Frame(loop, 1 / 60f);
        Thread.Sleep(10);
    }
    Window.Screenshot(loop, args[1]);
    return;
}

List<double> frames = new(2000), bareFrames = new(2000), builds = new(2000);
var clock = new Stopwatch();
Play(200, frames, () => window.Frame(loop, 1 / 60f));
frames.Clear();
var allocated = 0L;
for (var round = 0; round < 5; round++)
{
    var before = GC.GetAllocatedBytesForCurrentThread();
    Play(100, frames, () => window.Frame(loop, 1 / 60f));
    allocated += GC.GetAllocatedBytesForCurrentThread() - before;
    var bare = new BareDrawing(loop.Painter.Shown);
    Play(100, bareFrames, () =>
    {
        bare.Draw();
        window.Show();
    });
}
var memory = Process.GetCurrentProcess().WorkingSet64;
window.Dispose();
Play(1000, builds, () => loop.Step(1 / 60f));

Console.WriteLine($"""
    {Describe(loop)}
    start to first picture     {firstPicture,7:f2} s      at most 0.7
    update, layout and meshes  {Median(builds),7:f3} ms     at most 0.3
    whole frame                {Median(frames),7:f2} ms     at most 6
    the same with bare GL      {Median(bareFrames),7:f2} ms     the engine takes {Median(frames) / Median(bareFrames):f2} times as long, at most 1.2
    managed memory per frame   {allocated / 500,7} bytes  at most 0
    resident memory            {memory >> 20,7} MB
    """);

// The lantern sways, as it does while a player thinks.
void Play(int count, List<double> times, Action frame)
{
    for (var i = 0; i < count; i++)
    {
        lantern.LocalEulerAngles = new Vector3(0, 0, MathF.Sin(i * 0.1f));
        clock.Restart();
        frame();
        times.Add(clock.Elapsed.TotalMilliseconds);
    }
}

static double Median(List<double> times)
{
    times.Sort();
    return times[times.Count / 2];
}

static string Describe(GameLoop loop)
{
    var (images, glyphs) = (SceneObject.FindAll<Image>().Count(), SceneObject.FindAll<Text>().Sum(text => text.Content.Count(letter => letter != ' ')));
    return $"{Screen.Width} by {Screen.Height}: {images} images, {glyphs} glyphs, {loop.Painter.CallCount} draw calls";
}

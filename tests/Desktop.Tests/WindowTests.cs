/*
 * Opens a real window at the largest size on offer and has an outside tool report its geometry,
 * which must match in size, shape and horizontal place.
 */
using KestovarWords.Engine;

namespace KestovarWords.Tests;

[Collection(OnDesk.Name)]
public sealed class WindowTests
{
    [Fact]
    public void The_window_opens_in_the_middle_as_high_as_the_screen_allows()
    {
        var (width, height) = Window.LargestSize();
        using var window = new Window("Middle", width, height);

        var shown = Desk.Hand("getwindowgeometry", "--shell", Desk.FindWindow("Middle")).Split('\n');

        Assert.Contains($"WIDTH={width}", shown);
        Assert.Contains($"HEIGHT={height}", shown);
        Assert.Equal(9 / 16f, (float)width / height, 0.002f);
        // Room for a title bar is left, and little else.
        Assert.InRange(height, Desk.Height - 60, Desk.Height - 25);
        // A line such as "X=420" loses its first two characters, which leaves the number to parse.
        var left = int.Parse(Array.Find(shown, line => line.StartsWith("X="))![2..]);
        Assert.InRange(left + width / 2, Desk.Width / 2 - 3, Desk.Width / 2 + 3);
    }
}

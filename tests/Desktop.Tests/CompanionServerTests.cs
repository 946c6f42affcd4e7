/*
 * Puts a shell script in the server's place and counts its starts by the lines it appends to a
 * file. Both cases end at once, one of them after saying that it listens.
 */
using KestovarWords.Desktop;

namespace KestovarWords.Tests;

public sealed class CompanionServerTests
{
    [Theory]
    [InlineData("echo listening")]
    [InlineData("exit")]
    public async Task A_late_server_is_waited_for_and_one_that_keeps_dying_is_given_pauses(string end)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var (standIn, starts) = (Path.Combine(folder, "server"), Path.Combine(folder, "starts"));
        // Only the first start finds no list and sleeps three seconds before it writes one.
        File.WriteAllText(standIn, $"""
            #!/bin/sh
            [ -e {starts} ] || sleep 3
            echo start >>{starts}
            {end}
            """);
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(standIn, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var server = new CompanionServer(standIn);

        server.Start(folder);

        await server.Ready;
        // The list appears only after that sleep, so its presence shows that Ready did not come
        // early.
        Assert.True(File.Exists(starts));
        await Task.Delay(2000);
        // At once, after a second, after three more.
        Assert.InRange(File.ReadAllLines(starts).Length, 2, 3);
    }
}

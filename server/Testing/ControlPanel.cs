using System.Text.Json;

namespace KestovarWords.Server;

/// What is to change about the server as a whole; null leaves a thing as it is.
sealed record StateChange(PingStatus? Status, Region? Region, AuthorizationResult? AuthorizationResult, double Hours);

/// A record of a player, or of the rules when it is nobody's.
sealed record RecordChange(int Player, string Slot, JsonElement Record);

sealed record PlayerChoice(int Player);

/// The controls from outside, with a page that has a button for every popup that a server can bring about.
static class ControlPanel
{
    public static void AddTo(CallTable calls, GameServer server)
    {
        var controls = server.Controls;
        calls.Open<Trouble>("Controls/Cause", (_, trouble) => Do(() => controls.Cause(trouble)));
        calls.Open<EmptyRequest>("Controls/Calm", (_, _) => Do(controls.Calm));
        calls.Open<StateChange>("Controls/Change", (_, change) => Do(() =>
        {
            (controls.Status, controls.Region) = (change.Status ?? controls.Status, change.Region ?? controls.Region);
            controls.AuthorizationResult = change.AuthorizationResult ?? controls.AuthorizationResult;
            controls.TimeTravel += TimeSpan.FromHours(change.Hours);
        }));
        calls.Open<RecordChange>("Controls/Write", (_, change) => Do(() => server.Write(change.Player, change.Slot, change.Record.GetRawText())));
        calls.Open<PlayerChoice>("Controls/EndSessions", (_, choice) => Do(() => server.EndSessions(choice.Player)));
    }

    static EmptyRequest Do(Action change)
    {
        change();
        return new EmptyRequest();
    }
}

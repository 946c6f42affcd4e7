namespace KestovarWords.Framework;

/// For a machine that can count its draw calls.
public static class SpareClientStats
{
    extension(ClientStatsDisplay)
    {
        public static string CalculateColor(int drawCalls) =>
            drawCalls < 60 ? ClientStatsDisplay.Green : drawCalls < 80 ? ClientStatsDisplay.Yellow : ClientStatsDisplay.Red;
    }
}

using KestovarWords.Framework;

namespace KestovarWords.App;

/// The start of builds whose servers a tester chooses.
public static class SpareServerEnvironment
{
    /// The game's own way, with a question before it while nobody has chosen.
    public static async Task SetUpAsync(this ServerEnvironment environment, IPopupsManager popupsManager)
    {
        if (!BuildSettings.IsAnyEnvironmentActive) BuildSettings.SetActiveEnvironment(await popupsManager.AskForEnvironmentAsync());
        await environment.SetUpAsync();
    }

    /// Asks anew when the popup was closed without an answer: there is no game without a server to ask.
    public static async Task<EnvironmentType> AskForEnvironmentAsync(this IPopupsManager popupsManager)
    {
        EnvironmentType chosen = default;
        while (chosen == default) chosen = await popupsManager.OpenWithResult<IEnvironmentsPopupController, EnvironmentType>().WaitForResult();
        return chosen;
    }
}

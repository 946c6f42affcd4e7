namespace KestovarWords.Framework;

/// Messages that nothing in the game shows.
public static class SpareModalsPresets
{
    static readonly InfoModalSetup GameResultError =
        new(new InfoModalData(TextSet.TemporaryDisplayProblem, TextSet.TemporaryDisplayProblemDescription) { Icon = "warning" });

    extension(ModalsPresets)
    {
        public static InfoModalSetup GameResultErrorModalData => GameResultError;
    }

    /// Lasts until the player has read it.
    public static Task ShowGenericErrorAsync(this IPopupsManager popupsManager) =>
        popupsManager.Open<IInformationPopupController, InfoModalData>(ModalsPresets.GenericErrorModalSetup.Data).WaitForCloseCompleteAsync();
}

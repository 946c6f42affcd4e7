/*
 * Opens the account chooser as a player would meet it, over a blocked game or another popup, and
 * answers it by press, typing or back key. AskAsync returns at once, and its task completes after
 * the input and some steps: with the name, or with null when the player leaves.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Phone;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public sealed class AccountChooserTests : FeatureTest
{
    const int Appearance = 10;

    [Fact]
    public void Somebody_known_is_chosen_although_the_game_has_blocked_everything()
    {
        // The block is held until the test ends, so the chooser has to take presses in spite of
        // it.
        using var blocked = Services.Resolve<IBlocker>().ExecuteModal();
        var chosen = AccountChooser.AskAsync(["Marta", "Kenji"]);
        Step(Appearance);

        Press(SceneObject.FindAll<TarvoButton>().Single(row => row.Text?.Content == "Kenji"));
        Step(Appearance);

        Assert.Equal("Kenji", ResultOf(chosen));
        Assert.Empty(SceneObject.FindAll<AccountChooser>());
    }

    [Fact]
    public void Somebody_new_writes_a_name_and_the_back_key_only_leaves()
    {
        var popups = Services.Resolve<IPopupsManager>();
        popups.Open<IInformationPopupController, InfoModalData>(new InfoModalData("Behind", "The phone"));
        Step(Appearance);
        var chosen = AccountChooser.AskAsync([]);
        Step(Appearance);
        // The spaces around the name are to be cut off.
        Keyboard.ReportText(" Aoife ");
        Step();
        Press("SignIn");
        Assert.Equal("Aoife", ResultOf(chosen));

        chosen = AccountChooser.AskAsync([]);
        Step(Appearance);
        Keyboard.ReportKey(Key.Escape, released: true);
        Step(Appearance);

        Assert.Null(ResultOf(chosen));
        // One press of the back key closes the chooser alone. The popup behind it must stay.
        Assert.Single(SceneObject.FindAll<InformationPopupView>());
    }
}

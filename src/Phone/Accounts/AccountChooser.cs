using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Phone;

/// Asks who wants to sign in: somebody who is known here, or somebody new, who writes down a name. Without a name nobody has signed in.
public sealed class AccountChooser : PhoneSheet<string?>
{
    public SceneObject Rows { get; set; } = null!;
    public SceneObject Form { get; set; } = null!;
    public IReadOnlyList<TarvoButton> KnownButtons { get; set; } = [];
    public TarvoButton NewcomerButton { get; set; } = null!;
    public InputField NameField { get; set; } = null!;
    public TarvoButton SignInButton { get; set; } = null!;
    public TarvoButton CloseButton { get; set; } = null!;

    public static Task<string?> AskAsync(IReadOnlyList<string> known) =>
        PhoneScreen.ShowAsync<AccountChooser, string?>(new AccountChooserTemplate(), chooser => chooser.Offer(known));

    public override void Leave() => Close(null);

    /// Whoever isn't among the latest ones writes the name: it opens the same account.
    void Offer(IReadOnlyList<string> names)
    {
        if (names.Count == 0) AskForName();
        for (var i = 0; i < KnownButtons.Count; i++)
        {
            var name = i < names.Count ? names[i] : "";
            KnownButtons[i].Object.SetActive(name.Length > 0);
            KnownButtons[i].SetText(name);
            KnownButtons[i].SetAction(Close, name);
        }
    }

    protected override void OnCreate()
    {
        CloseButton.SetAction(Leave);
        NewcomerButton.SetAction(AskForName);
        SignInButton.SetAction(SignIn);
        NameField.Submitted += _ => SignIn();
    }

    void AskForName()
    {
        Rows.SetActive(false);
        Form.SetActive(true);
        NameField.Focus();
    }

    void SignIn()
    {
        if (!string.IsNullOrWhiteSpace(NameField.Value)) Close(NameField.Value.Trim());
    }
}

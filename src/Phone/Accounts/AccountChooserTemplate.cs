/*
 * Builds the sign-in popup that AccountChooser runs. Rows for known accounts and for a newcomer
 * share their place with a form that holds a name field and a button. The form starts hidden, and
 * the chooser swaps it in for the rows when a name has to be typed. The template only hands over
 * the components; the chooser fills in the names and sets the actions.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Phone;

/// A house with a warm welcome and a door for everybody who is known here.
sealed class AccountChooserTemplate : Template
{
    const float Width = 1220, Height = 1440, Center = Width / 2;
    /// <summary>
    /// Raising this also needs a taller group of rows in Build.
    /// </summary>
    const int KnownCount = 2;

    protected override SceneObject Build()
    {
        var close = Part("popup-close", called: "Close").AsButton().At(Width - 90, 124);
        var known = Enumerable.Range(0, KnownCount).Select(static index => Row("", "friends")).ToArray();
        var newcomer = Row("New account", "home");
        // Three rows of 146 and two gaps of 28 take 494 of the 504.
        var rows = Group("Rows", [.. known, newcomer]).Sized(940, 504).At(Center, 1076)
            .With<VerticalGroup>(group => (group.Spacing, group.Alignment) = (28, Middle));

        var name = NameField().At(Center, 940);
        var signIn = Part("button-lamp", 700, text: "Sign in", called: "SignIn").AsButton().At(Center, 1190);
        var form = Group("Form", name, signIn).Fill().Hidden();

        return Part("popup", Width, Height, called: "AccountChooser").Pin(Middle).Holding(
            Label("Sign in", 88, "Cream").Sized(800, 120).At(Center, -26),
            Picture("sign-in-picture").At(Center, 302),
            Label("Good evening, lamplighter!", 62).Sized(1100, 80).At(Center, 578),
            Label("Sign in and your lights burn\nin every game on this computer.", 50, "SoftInk", 600).Sized(1000, 150).At(Center, 696),
            rows, form, close)
            .With<AccountChooser>(chooser =>
            {
                (chooser.Rows, chooser.Form, chooser.NameField) = (rows, form, name.Get<InputField>()!);
                // The order counts: the chooser puts the first name on the first button.
                chooser.KnownButtons = [.. known.Select(static row => row.Get<TarvoButton>()!)];
                (chooser.NewcomerButton, chooser.SignInButton, chooser.CloseButton) =
                    (newcomer.Get<TarvoButton>()!, signIn.Get<TarvoButton>()!, close.Get<TarvoButton>()!);
            });
    }

    static SceneObject Row(string text, string icon)
    {
        var row = Part("row", 940, 146, text, "Row").AsButton();
        // Known rows are built with an empty text, so the label must exist even then; the chooser
        // sets the name later.
        var label = row.GetInChildren<Text>(includeInactive: true)!;
        (label.Alignment, label.FontSize, label.MaxSize, label.Weight) = (TextAlignment.Left, 60, 60, FontWeight.ExtraBold);
        label.Object.Fill(left: 180, right: 120);
        return row.Holding(Icon(icon, 96).Pin(Left, right: 42), Icon("next", 84).Pin(Right, right: -26));
    }

    static SceneObject NameField()
    {
        var field = Part("field", 940, 120, "Your name", "Name");
        // Looked up before the typed text joins the field, so the search can't find that one
        // instead.
        var hint = field.GetInChildren<Text>(includeInactive: true)!;
        var typed = Label("", 48, weight: 600, name: "Typed").Under(field).Get<Text>()!;
        hint.Color = Looks.Token("SoftInk");
        // Both texts get the same alignment and insets, so typing starts where the hint stood.
        foreach (var text in (ReadOnlySpan<Text>)[hint, typed])
        {
            text.Alignment = TextAlignment.Left;
            text.Object.Fill(left: 40, right: 40);
        }
        return field.With<HitArea>().With<InputField>(it =>
        {
            (it.Text, it.Placeholder, it.CharacterLimit, it.CaretColor) = (typed, hint, 20, Looks.Token("Ink"));
            // The field's look must contain a child of this name, or building the popup fails
            // here.
            it.Frame = field.Transform.Find("field-frame")!.Object.Get<Image>();
        });
    }
}

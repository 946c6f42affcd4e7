/*
 * Checks the contact form, from what may be sent to what happens when sending fails. The
 * constructor opens the popup for each test, and View looks it up at each read, so null means that
 * it has closed. Answer plays the server: _serverAnswers chooses between an error and a success,
 * and Events keeps each message that got there.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class ContactUsTests : FeatureTest
{
    bool _serverAnswers;

    ContactUsView? View => SceneObject.FindFirst<ContactUsView>();

    public ContactUsTests()
    {
        Services.Resolve<IPopupsManager>().Open<IContactUsPopupController>();
        Step(20);
    }

    protected override void BindStandIns(Container scene)
    {
        scene.Rebind<IConnectionListener>().ToInstance(new ConnectionStandIn());
        scene.Rebind<INetworkCommandExecutionStrategyBuilder>().ToInstance(new ServerStandIn(Answer));
    }

    object Answer(object? request)
    {
        // Noted before the answer is chosen, so a try that is refused leaves an entry too.
        if (request is SupportRequestModel message) Events.Add($"{message.Email}: {message.Message}, {message.CustomFields.Count} facts");
        return _serverAnswers ? new SupportResponseModel { Success = true } : new ServiceOperationError { Code = ErrorCode.Unknown };
    }

    /// <summary>
    /// After the last dot, 2 letters (ex) and 7 (example) pass, while 1 (e) and 9 (examplexy)
    /// don't. A message of blanks and line breaks counts as empty.
    /// </summary>
    [Theory]
    [InlineData("marta@lind.ex", "Hello", true)]
    [InlineData("m.l+x@a-b.example", "Hello", true)]
    [InlineData("marta@lind.ex", " \n ", false)]
    [InlineData("marta@lind.e", "Hello", false)]
    [InlineData("marta@lind.examplexy", "Hello", false)]
    [InlineData("marta lind@lind.ex", "Hello", false)]
    [InlineData("", "Hello", false)]
    public void Only_a_message_with_an_address_can_be_sent(string email, string message, bool canSend)
    {
        (View!.Email.Value, View.Message.Value) = (email, message);
        // No step lies in between, so the button has to follow the fields at once.
        Assert.Equal(canSend, View.SendButton.Enabled);
    }

    [Fact]
    public void Tab_leads_from_the_address_to_the_message()
    {
        View!.Email.Focus();
        Keyboard.ReportText("marta@lind.ex");
        Keyboard.ReportKey(Engine.Key.Tab, released: false);
        // Typed text goes to the field that has the focus, so this reaches the message just if Tab
        // has moved it.
        Keyboard.ReportText("Hello");
        Step(2);
        Assert.Equal(("marta@lind.ex", "Hello"), (View.Email.Value, View.Message.Value));
    }

    [Fact]
    public void What_is_written_stays_until_it_has_arrived()
    {
        (View!.Email.Value, View.Message.Value) = ("marta@lind.ex", "Hello");
        // _serverAnswers is still false, so this try is refused and the form has to keep both
        // texts.
        Press(View.SendButton);
        Step(20);
        Press("OK");
        Step(20);
        Assert.Equal(("marta@lind.ex", "Hello"), (View!.Email.Value, View.Message.Value));
        _serverAnswers = true;
        Press(View.SendButton);
        Step(20);
        Press(View.SendButton); // Now it lies behind the answer.
        Step(20);
        Press("OK");
        Step(20);
        Assert.Null(View);
        // Three presses, two entries: the refused try and the accepted one. The press behind the
        // answer sent nothing.
        Assert.Equal(["marta@lind.ex: Hello, 5 facts", "marta@lind.ex: Hello, 5 facts"], Events);
    }
}

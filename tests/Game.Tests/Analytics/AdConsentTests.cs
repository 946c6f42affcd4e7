/*
 * Opens the real consent popup and fetches its texts from a small server whose reply each test can
 * set. One test follows the player's answer into the preferences, the other follows the texts from
 * the reply to what Choose gives, with the built-in ones to fall back on when newer ones can't be
 * used.
 */
using KestovarWords.Analytics;
using KestovarWords.Analytics.Vesk;
using KestovarWords.Engine;

namespace KestovarWords.Tests;

public class AdConsentTests : FeatureTest
{
    const string Newer = """{"lastUpdated":"7","texts":[{"language":"DEFAULT","header":"Ads \"for\" you","body":"One\nTwo","learnMoreLink":"https://example.org/ads","optInText":"Sure"}]}""";

    readonly SmallServer _server;
    string _reply = "";

    public AdConsentTests() => _server = new SmallServer(_ => new SmallServer.Reply(_reply));

    /// <summary>
    /// The factory puts off reading _server until the settings are asked for; the field is set only
    /// after the base constructor has run.
    /// </summary>
    protected override void BindStandIns(Container scene) =>
        scene.Bind<VeskSettings>().ToFactory(_ => new VeskSettings { Host = _server.Address });

    [Fact]
    public void Only_the_player_gives_consent()
    {
        var answers = 0;
        Open();
        Assert.False(Preferences.HasKey("ADS_CONSENT_GRANTED"));
        Press("OptIn");
        Step(20);
        Assert.Equal((true, 1), (AdConsentPopup.HasGrantedConsent(), answers));
        // Who has answered isn't asked again.
        Open();
        Assert.Equal(2, answers);

        void Open()
        {
            Services.Resolve<AdConsentPopup>().Show(() => answers++);
            Step(20);
        }
    }

    [Fact]
    public void Newer_texts_count_as_soon_as_they_can_be_read()
    {
        var asked = Services.Resolve<ConsentTranslations>();
        var builtIn = asked.Choose().Header;
        _reply = """{"statusCode":200,"body":"{\"lastUpdated\":\"8\",\"texts\":[]}"}""";
        Assert.False(Fetch());
        Assert.Equal(builtIn, asked.Choose().Header);
        // The texts travel as a string inside the reply, so their quotes and line breaks are
        // escaped twice and must come out plain.
        _reply = Newtonsoft.Json.JsonConvert.SerializeObject(new { statusCode = 200, body = Newer });
        Assert.True(Fetch());
        Assert.Equal(("Ads \"for\" you", "One\nTwo"), (asked.Choose().Header, asked.Choose().Body));
        File.WriteAllText(Path.Combine(Application.PersistentDataPath, "AdConsentTranslations.json"), "{");
        Assert.Equal(builtIn, asked.Choose().Header);

        bool Fetch()
        {
            // Takes away the note of the last check, so that a fetch shortly after another still
            // asks the server.
            Preferences.Delete("ADS_CONSENT_LAST_UPDATE_CHECK");
            var fetched = asked.FetchUpdatesAsync(default);
            Until(() => fetched.IsCompleted);
            return ResultOf(fetched);
        }
    }

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }
}

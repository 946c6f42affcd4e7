/*
 * Chooses the wording of the consent question and keeps it up to date. Choose reads the downloaded
 * file, or the texts shipped with the game when that file is missing or unreadable, and picks a
 * language. FetchUpdatesAsync asks the server for texts newer than the loaded ones and replaces
 * the file only after Parse has accepted the reply, so a caller must call Choose again when it
 * returns true.
 */
using System.Globalization;
using KestovarWords.Analytics.Vesk;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.PhoneServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Analytics;

/// The question in one language, named in capitals as in "GERMAN", or "DEFAULT".
public sealed record Localization(
    string Language, string Header, string Body, string LearnMoreText, string LearnMoreLink, string ConfirmText, string OptInText, string OptOutText, string OptOutDetails);

public sealed record ConsentText(int LastUpdated, IReadOnlyList<Localization> Texts);

/// The texts of the ad consent: those that come with the game, until the publisher has sent newer ones.
/// A desktop without a phone's facts speaks the default language.
public sealed class ConsentTranslations(IApplicationSupport application, VeskSettings settings, INative? native = null)
{
    const string LastCheckKey = "ADS_CONSENT_LAST_UPDATE_CHECK", DefaultLanguage = "DEFAULT";
    const int SecondsBetweenChecks = 86400, NothingNew = 204;

    /// <summary>
    /// Compared exactly with Localization.Language, hence the capitals: "German" from the phone
    /// finds "GERMAN".
    /// </summary>
    readonly string _language = native?.GetSystemLanguage().ToUpperInvariant() ?? DefaultLanguage;

    string UpdatesFile => Path.Combine(application.PersistentDataPath, "AdConsentTranslations.json");

    public Localization Choose()
    {
        var texts = Load().Texts;
        // Falls back from the player's language to the default and then to the first text, which
        // exists because Parse refuses an empty list.
        return texts.FirstOrDefault(text => text.Language == _language) ?? texts.LastOrDefault(static text => text.Language == DefaultLanguage) ?? texts[0];
    }

    /// True when there are newer texts. Asks once a day.
    public async Task<bool> FetchUpdatesAsync(CancellationToken token)
    {
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        if (!settings.HasHost || now - Preferences.GetInt(LastCheckKey) < SecondsBetweenChecks) return false;
        var address = string.Create(CultureInfo.InvariantCulture,
            $"{settings.Host}/prod/getconsenttranslations?lastUpdate={Load().LastUpdated}&lang={Uri.EscapeDataString(_language)}");
        using var exchange = new HttpExchange(address, HttpMethod.Get, new Dictionary<string, string>(), null);
        exchange.Send();
        await Frames.Until(() => exchange.IsDone, token);
        if (exchange.Error.Length > 0)
        {
            Engine.Log.Error($"[DRELK Consent]\nRequest error: {exchange.Error}");
            return false;
        }
        // Noted only after a request without an error, so a failed one may be repeated at the next
        // call, while an unreadable reply still counts as the day's check.
        Preferences.SetInt(LastCheckKey, (int)now);
        return TryKeep(exchange.ReceivedText);
    }

    /// Only what can be read later takes the place of what is there.
    bool TryKeep(string reply)
    {
        try
        {
            var envelope = JObject.Parse(reply);
            if ((int?)envelope["statusCode"] == NothingNew) return false;
            var body = envelope["body"]!;
            // The body may be a string that holds JSON or the JSON itself; both end up as plain
            // text for the file.
            var text = body.Type == JTokenType.String ? (string)body! : body.ToString();
            // Called only for its exception, which keeps a bad reply from replacing the file.
            Parse(text);
            AtomicFile.WriteAllText(UpdatesFile, text);
            return true;
        }
        catch (Exception error)
        {
            Engine.Log.Error($"Error parsing consent localization: {error.Message}");
            return false;
        }
    }

    ConsentText Load()
    {
        try
        {
            // An unreadable file is logged and passed over, so the shipped texts below take its
            // place.
            if (File.Exists(UpdatesFile)) return Parse(File.ReadAllText(UpdatesFile));
        }
        catch (Exception error)
        {
            Engine.Log.Error($"Failed to parse updated localization file: {error.Message}");
        }
        return Parse(Resources.LoadText("Settings/AdConsent")!);
    }

    /// <summary>
    /// One entry without language, header or body rejects the whole set.
    /// </summary>
    static ConsentText Parse(string json) =>
        GameJson.Read<ConsentText>(json) is { Texts.Count: > 0 } read && read.Texts.All(static text => text is { Language: not null, Header: not null, Body: not null })
            ? read
            : throw new JsonException("There are no texts in it.");
}

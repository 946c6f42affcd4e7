/*
 * Makes three kinds of web request about a data subject: create it, set its default purposes, read
 * its profile. They share one private sender, which needs the runner handed over by Init and a
 * complete consent account, and otherwise does nothing. Creation leads on to the defaults once its
 * answer carries no error, while the profile read stands alone and only logs a status.
 */
using System.Text;
using Newtonsoft.Json;

namespace KestovarWords.Analytics.Vesk;

/// Registers who gave contact details with the publisher's consent service, with the purposes to which players agree by playing.
public sealed class ConsentManager(VeskSettings settings)
{
    const string Service = "/api/consentmanager/v1/";
    const string CONSENT_URL_CREATEUSER = Service + "datasubjects/dataelements";
    const string CONSENT_URL_GETUSER = Service + "datasubjects/profiles";

    /// Names with accents go through a body of plain letters.
    static readonly JsonSerializerSettings PlainLetters = new() { StringEscapeHandling = StringEscapeHandling.EscapeNonAscii };

    VeskObj? _runner;

    VeskSettings.ConsentAccount Account => settings.Consent;

    /// <summary>
    /// Built at each use from the account in the settings. Escaping keeps the name within one path
    /// segment: "a b" becomes a%20b.
    /// </summary>
    string CONSENT_URL_SETPREFS => $"{Service}preferencecenters/{Uri.EscapeDataString(Account.PreferenceCenter)}/datasubjects/preferences";

    public void Init(VeskObj runner) => _runner = runner;

    public void CreateDataSubject(string id, string firstname, string lastname)
    {
        var body = Json(new { dataElements = new[] { new { name = "FirstName", value = firstname }, new { name = "LastName", value = lastname } } });
        Log.Debug($"[Consent] Sending POST request: {body}");
        Send(HttpMethod.Post, CONSENT_URL_CREATEUSER, "dataSubjectIdentifier", id, body, "[Consent] POST request error: ", (_, text) =>
        {
            Log.Debug($"[Consent] Received POST response.\n{text}");
            SetPrefCenterDefaults(id);
        });
    }

    /// <summary>
    /// The body holds just the two purpose ids from the account, so nothing in it depends on the
    /// player; the id goes in the header.
    /// </summary>
    public void SetPrefCenterDefaults(string id) =>
        Send(HttpMethod.Put, CONSENT_URL_SETPREFS, "identifier", id,
            Json(new { Purposes = new[] { new { Id = Account.PrivacyPolicyPurpose }, new { Id = Account.CaliforniaPurpose } } }),
            "[Consent] Consent Pref Center PUT request error: ",
            static (status, text) => Log.Debug($"[Consent] Consent Pref Center PUT request received.\n{status} | {text}"));

    public void GetDataSubject(string id)
    {
        Log.Debug("[Consent] Consent GET request sent.");
        // The reply opens the player's profile to whoever reads it: it belongs in no log.
        Send(HttpMethod.Get, CONSENT_URL_GETUSER + "?properties=linkTokens", "identifier", id, null, "[Consent] Consent GET request error: ",
            static (status, _) => Log.Debug($"[Consent] Consent GET request received.\n{status}"));
    }

    /// <summary>
    /// The header that carries the id differs by endpoint: dataSubjectIdentifier for creation,
    /// identifier for the other two.
    /// </summary>
    void Send(HttpMethod method, string path, string idHeader, string id, string? body, string complaint, Action<int, string> onAnswer)
    {
        if (_runner is null || !Account.IsComplete) return;
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json", [idHeader] = id, ["APIKey"] = Account.ApiKey };
        _runner.Send(method, Account.Host + path, headers, body is null ? null : Encoding.ASCII.GetBytes(body), answer =>
        {
            if (answer.Error.Length > 0) Log.Error(complaint + answer.Error);
            else onAnswer(answer.Status, answer.ReceivedText);
        });
    }

    static string Json(object body) => JsonConvert.SerializeObject(body, PlainLetters);
}

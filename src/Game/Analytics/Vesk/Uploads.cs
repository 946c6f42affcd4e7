using System.Collections;
using System.Security.Cryptography;
using System.Text;
using KestovarWords.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KestovarWords.Analytics.Vesk;

/// Texts that wait for the service, kept in the preferences until it has them.
sealed class StoredTexts(string key)
{
    const string Separator = "|?";

    readonly List<string> _texts = [];

    public IReadOnlyList<string> Texts => _texts;

    public void Load()
    {
        _texts.Clear();
        _texts.AddRange(Preferences.GetString(key).Split(Separator, StringSplitOptions.RemoveEmptyEntries));
    }

    public void Add(string text)
    {
        _texts.Add(text);
        Save();
    }

    public void Remove(string text)
    {
        if (_texts.Remove(text)) Save();
    }

    public void Clear()
    {
        _texts.Clear();
        Save();
    }

    /// What was stored is gone already.
    public void Forget() => _texts.Clear();

    void Save() => Preferences.SetString(key, string.Concat(_texts.Select(static text => text + Separator)));
}

/// What the service expects around all data: the text enciphered, with its own beginning each time.
public sealed class Envelope(VeskSettings settings, ClientInfo client)
{
    internal static readonly Dictionary<string, string> Headers = new() { ["Content-Type"] = "application/json" };

    public string Wrap(string text) =>
        $$"""{"sdk":"{{Keys.SDK_VERSION}}","app":"{{client.AppName}}","version":"{{client.AppVersion}}","data":"{{EncryptData(text)}}"}""";

    string EncryptData(string toEncrypt)
    {
        using var cipher = Aes.Create();
        cipher.Key = Encoding.UTF8.GetBytes(settings.CryptoKey);
        return $"{Convert.ToBase64String(cipher.IV)}:{Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(toEncrypt), cipher.IV))}";
    }

    /// The reply's object, which may come as JSON or as a JSON text that holds it. Null for anything else.
    internal static JObject? ReadReply(string reply)
    {
        try
        {
            var read = JToken.Parse(reply);
            return (read.Type == JTokenType.String ? JToken.Parse((string)read!) : read) as JObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// Gathers the events into batches, and sends each until the service has answered it.
public sealed class EventsBuffer(Envelope envelope)
{
    static readonly WaitRealSeconds BatchDelay = new(35);

    readonly StoredTexts _events = new(Keys.PREFSKEY_SAVEDEVENTS);
    readonly StoredTexts _batches = new(Keys.PREFSKEY_SAVEDBATCHES);
    readonly HashSet<string> _underWay = [];
    VeskObj _runner = null!;
    string _endpoint = "";

    /// Whether the service answered last time. As long as it doesn't, all that happens waits for one batch instead of filling one in each round.
    bool _isReached;

    /// Before that nothing may be stored.
    public bool IsOpen { get; private set; }

    public void Init(VeskObj runner, string stageEndpoint)
    {
        (_runner, _endpoint, IsOpen) = (runner, stageEndpoint, true);
        _events.Load();
        _batches.Load();
        runner.StartRoutine(Monitor());
    }

    public void AddEvent(string json) => _events.Add(json);

    public void Forget()
    {
        _events.Forget();
        _batches.Forget();
    }

    IEnumerator Monitor()
    {
        while (true)
        {
            if (_events.Texts.Count > 0 && (_isReached || _batches.Texts.Count == 0)) CreateBatch();
            foreach (var batch in _batches.Texts.ToArray()) TransmitBatch(batch);
            yield return BatchDelay;
        }
    }

    void CreateBatch()
    {
        _batches.Add(envelope.Wrap($"[{string.Join(',', _events.Texts)}]"));
        _events.Clear();
    }

    void TransmitBatch(string requestBody)
    {
        if (!_underWay.Add(requestBody)) return;
        Log.Debug($"Sending event batch. A receipt log should follow this message. batchRequestBody:\n{requestBody}");
        _runner.Send(HttpMethod.Post, _endpoint, Envelope.Headers, Encoding.ASCII.GetBytes(requestBody), answer =>
        {
            _underWay.Remove(requestBody);
            _isReached = answer.Status != 0;
            if (answer.Error.Length > 0)
            {
                Log.Error($"Request network error. Batch send will retry. Error: {answer.Error}");
                return;
            }
            _batches.Remove(requestBody);
            if (Envelope.ReadReply(answer.ReceivedText) is not { } reply) return;
            if (reply.TryGetValue("errorMessage", out var error)) Log.Error($"Request data error: \n{error}");
            else Log.Debug("Request received successfully.");
        });
    }
}

/// Sends each entry for a sweepstake at once, and again at every start until the service accepts it.
public sealed class SweepstakesBuffer(Envelope envelope)
{
    readonly StoredTexts _events = new(Keys.PREFSKEY_SAVEDSWEEPS);
    VeskObj _runner = null!;
    string _endpoint = "";

    public void Init(VeskObj runner, string stageEndpoint)
    {
        (_runner, _endpoint) = (runner, stageEndpoint);
        _events.Load();
        foreach (var entry in _events.Texts.ToArray()) TransmitEvent(entry);
    }

    public void Add(string json)
    {
        _events.Add(json);
        TransmitEvent(json);
    }

    public void Forget() => _events.Forget();

    void TransmitEvent(string eventBody)
    {
        Log.Debug($"[Sweeps] Sweepstakes entry request sending. A receipt log should follow this message.\nEvent Body: {eventBody}");
        _runner.Send(HttpMethod.Post, _endpoint, Envelope.Headers, Encoding.ASCII.GetBytes(envelope.Wrap(eventBody)), answer =>
        {
            if (answer.Error.Length > 0) Log.Error($"Request error: {answer.Error}");
            else if (Envelope.ReadReply(answer.ReceivedText) is not { } reply) return;
            else if (reply.ContainsKey("errorMessage")) Log.Error("[Sweeps] Sweepstakes entry request error: ");
            else
            {
                Log.Debug("[Sweeps] Sweepstakes entry received.");
                _events.Remove(eventBody);
            }
        });
    }
}

/*
 * Turns calls from the game into JSON events and hands them to the batch buffer, or to the
 * sweepstakes buffer for entries. A method asks GetBasePayload for the common fields, drops the
 * event if it gets null, and otherwise adds its own fields and finalizes. Apart from the minor
 * flag, marks in the preferences are written only after that, so a dropped event can still be told
 * later. Game events pass through SendWithExtras, which packs their fields into one extraParams
 * text.
 */
using System.Globalization;
using KestovarWords.Engine;

namespace KestovarWords.Analytics.Vesk;

/// <summary>
/// The member's name is what goes out, through ToString, so renaming one changes the data sent; the
/// number isn't used here.
/// </summary>
public enum LoginSource
{
    FACEBOOK = 0,
    APPLE = 1,
    GOOGLE = 2,
}

/// <summary>
/// Sent by name as the resulttype of a round's end, so the names are part of the data format.
/// </summary>
public enum ResultType
{
    WIN = 0,
    LOSE = 1,
    QUIT = 2,
    DRAW = 3,
}

/// Builds the publisher's events. While the collection is off, or the player hasn't agreed yet, nothing is kept, nor marked as told.
public sealed class Events(ClientInfo client, EventsBuffer buffer, SweepstakesBuffer sweepstakes, ConsentManager consentManager)
{
    /// Stands for no round.
    const int NoRound = -1;

    /// <summary>
    /// Read afresh for each event, since agreement may come long after the buffer opens. Events
    /// before that are dropped, not queued.
    /// </summary>
    public bool IsOpen => buffer.IsOpen && client.HasAgreed;

    public void SessionStart()
    {
        // Comes first so that on a first run the install stands ahead of the session in the
        // buffer. On later runs its mark makes it return at once.
        TrackAppInstall();
        if (GetBasePayload("sessionStart") is not { } payload) return;
        payload["language"] = client.Language;
        payload["timezoneOffset"] = Text(client.TimezoneOffset);
        payload["deviceModel"] = client.DeviceModel;
        payload["deviceOS"] = client.DeviceOS;
        AddUnlessEmpty(payload, "android_adid", client.AdvertisingId);
        AddUnlessEmpty(payload, "android_deviceid", client.DeviceId);
        FinalizeEvent(payload);
    }

    public void TrackAppInstall()
    {
        if (Preferences.HasKey(Keys.PREFSKEY_INSTALL) || GetBasePayload("appInstall") is not { } payload) return;
        FinalizeEvent(payload);
        // Only the key's presence is checked, not its value.
        Preferences.SetInt(Keys.PREFSKEY_INSTALL, 1);
    }

    public void SessionEnd(DateTime sessionEnd, int sessionLengthSeconds)
    {
        if (GetBasePayload("sessionEnd") is not { } payload) return;
        payload["sessionLength"] = Text(sessionLengthSeconds);
        // Replaces the time of the call, set by GetBasePayload, with the session's own end, so an
        // end reported late keeps its true time. The conversion takes a DateTime of kind Utc as
        // UTC, and a Local or Unspecified one as local time.
        payload["timestamp"] = Text(new DateTimeOffset(sessionEnd).ToUnixTimeSeconds());
        FinalizeEvent(payload);
    }

    public void TrackInstallAttribution(string attribution)
    {
        // Compares the text, not just the key's presence: a different attribution is sent and
        // takes the place of the stored one.
        if (Preferences.GetString(Keys.PREFSKEY_ATTRIBUTION) == attribution)
        {
            Log.Warning("Attempted to collect install information when already previously collected.");
            return;
        }
        if (GetBasePayload("attribution") is not { } payload) return;
        payload["installAttribution"] = attribution;
        FinalizeEvent(payload);
        Preferences.SetString(Keys.PREFSKEY_ATTRIBUTION, attribution);
    }

    /// <summary>
    /// The age itself is neither stored nor sent, only whether it makes the player a minor in their
    /// country, which may be null.
    /// </summary>
    public void TrackUserAge(int age) => TrackUserAge(CoppaGdprCompliance.IsMinor(age, client.Country));

    public void TrackUserAge(bool isMinor)
    {
        // Needed although GetBasePayload checks it too: the flag below is stored before that call,
        // and must not be stored without agreement.
        if (!IsOpen) return;
        if (Preferences.HasKey(Keys.PREFSKEY_ISMINOR))
            Log.Warning("Age information already tracked, please do not call this function multiple times unless age is known to have changed.");
        // TrackUserPII relies on this flag, so it is kept even if missing client facts then stop
        // the event. A later call overwrites it.
        Preferences.SetInt(Keys.PREFSKEY_ISMINOR, isMinor ? 1 : 0);
        if (GetBasePayload("userInfo") is not { } payload) return;
        // Goes out as the text "True" or "False", with a capital, not as a JSON boolean.
        payload["isMinor"] = isMinor.ToString();
        FinalizeEvent(payload);
    }

    public void TrackSocialLogin(LoginSource loginSource)
    {
        // Only a warning: a second login is sent as well, unlike a repeated tutorial step, which
        // is dropped.
        if (Preferences.HasKey(Keys.PREFSKEY_SOCIALCONNECTED)) Log.Warning("SocialLogin information has already been tracked.");
        if (GetBasePayload("socialLogin") is not { } payload) return;
        payload["loginSource"] = loginSource.ToString();
        FinalizeEvent(payload);
        Preferences.SetInt(Keys.PREFSKEY_SOCIALCONNECTED, 1);
    }

    public void TrackUserPII(string? email, string? firstName, string? lastName)
    {
        // A 1 stored by TrackUserAge stops both the event and the registration with the consent
        // service.
        if (Preferences.GetInt(Keys.PREFSKEY_ISMINOR) == 1)
        {
            Log.Debug("Preventing PII data collection from minor.");
            return;
        }
        if (Preferences.HasKey(Keys.PREFSKEY_PIICOLLECTED))
            Log.Warning("User Name/Email has already been tracked. Please do not call this function again unless info has changed or new info is available.");
        // Leaving here also skips the consent request below, so no contact details go out before
        // the player has agreed.
        if (GetBasePayload("userInfo") is not { } payload) return;
        AddUnlessEmpty(payload, "email", email);
        AddUnlessEmpty(payload, "firstName", firstName);
        AddUnlessEmpty(payload, "lastName", lastName);
        FinalizeEvent(payload);
        Preferences.SetInt(Keys.PREFSKEY_PIICOLLECTED, 1);
        // The email serves as the identifier of the data subject.
        consentManager.CreateDataSubject(email ?? "", firstName ?? "", lastName ?? "");
    }

    public void TrackFtueProgress(int stepNumber)
    {
        // Each step has its own mark, the step number appended to the common key, so steps can be
        // told in any order, each once.
        var mark = Keys.PREFSKEY_FTUE + Text(stepNumber);
        if (Preferences.HasKey(mark))
        {
            Log.Warning("Attempted to send same FTUE step when already tracked.");
            return;
        }
        if (GetBasePayload("ftue") is not { } payload) return;
        payload["ftueStep"] = Text(stepNumber);
        FinalizeEvent(payload);
        Preferences.SetInt(mark, 1);
    }

    public void TrackCustomEvent(string eventName, OrderedDictionary<string, string>? customPayload = null) => SendWithExtras(eventName, customPayload);

    /// <summary>
    /// START fills the same resulttype field that holds WIN or QUIT at the end, so both events
    /// carry the same four fields.
    /// </summary>
    public void Round_Start(string roomID, int roundID, int maxLevelCd, OrderedDictionary<string, string>? extraParams = null) =>
        SendRound("round_start", roomID, roundID, maxLevelCd, "START", extraParams);

    public void Round_End(string roomID, int roundID, int maxLevelCd, ResultType resultType, OrderedDictionary<string, string>? extraParams = null) =>
        SendRound("round_end", roomID, roundID, maxLevelCd, resultType.ToString(), extraParams);

    /// <summary>
    /// Currency and item fields are both sent whatever their values; room and round are left out at
    /// their defaults.
    /// </summary>
    public void Game_ItemBuy(
        string bundleID, string currencyID, int currencyQty, int currencyBal, string itemid, int itemqty, int itembal, int maxLevelCd,
        string roomID = "", int roundID = NoRound, OrderedDictionary<string, string>? extraParams = null) =>
        SendWithExtras("game_itembuy", Extend(extraParams,
        [
            .. Round(roomID, roundID), ("maxlevelcd", Text(maxLevelCd)), ("bundleid", bundleID),
            .. Currency(currencyID, currencyQty, currencyBal), .. Item(itemid, itemqty, itembal),
        ]));

    /// <summary>
    /// Here either half may be missing: an empty currencyID leaves out its three fields, and an
    /// empty itemID does the same. An item alone thus gives itemid, itemqty and itembal, with no
    /// currency key.
    /// </summary>
    public void Game_ItemFree(
        int maxLevelCd, string bundleID, string currencyID, int currencyQty, int currencyBal, string itemID, int itemQty, int itemBal,
        string roomID = "", int roundID = NoRound, OrderedDictionary<string, string>? extraParams = null) =>
        SendWithExtras("game_itemfree", Extend(extraParams,
        [
            .. Round(roomID, roundID), ("maxlevelcd", Text(maxLevelCd)), ("bundleid", bundleID),
            .. string.IsNullOrEmpty(currencyID) ? [] : Currency(currencyID, currencyQty, currencyBal),
            .. string.IsNullOrEmpty(itemID) ? [] : Item(itemID, itemQty, itemBal),
        ]));

    /// <summary>
    /// The product goes out under bundleid, the key that the item events use for their bundle.
    /// </summary>
    public void Game_StoreBuy(
        string productID, string currencyID, int currencyQty, int currencyBal, int maxLevelCd,
        string roomID = "", int roundID = NoRound, OrderedDictionary<string, string>? extraParams = null) =>
        SendWithExtras("game_storebuy", Extend(extraParams,
            [.. Round(roomID, roundID), ("maxlevelcd", Text(maxLevelCd)), ("bundleid", productID), .. Currency(currencyID, currencyQty, currencyBal)]));

    public void Game_ItemUse(
        string bundleID, string itemid, int itemqty, int itembal, int maxLevelCd,
        string roomID = "", int roundID = NoRound, OrderedDictionary<string, string>? extraParams = null) =>
        SendWithExtras("game_itemuse", Extend(extraParams,
            [.. Round(roomID, roundID), ("maxlevelcd", Text(maxLevelCd)), ("bundleid", bundleID), .. Item(itemid, itemqty, itembal)]));

    /// <summary>
    /// Each balance becomes a field of its own: level 7 with coins at 50 gives maxlevelcd "7" and
    /// coins "50". A balance named maxlevelcd would clash and throw in Extend.
    /// </summary>
    public void Game_Balance(int maxLevelCd, OrderedDictionary<string, int> balances) =>
        SendWithExtras("game_balance", Extend(null, [("maxlevelcd", Text(maxLevelCd)), .. balances.Select(static balance => (balance.Key, Text(balance.Value)))]));

    public void AddSweepstakesEntry(string email, string sweepstakesId, int quantity, string? firstName = null, string? lastName = null)
    {
        if (GetBasePayload("sweepstakes") is not { } payload) return;
        payload["sweepsEventID"] = sweepstakesId;
        payload["email"] = email;
        payload["quantity"] = Text(quantity);
        AddUnlessEmpty(payload, "firstName", firstName);
        AddUnlessEmpty(payload, "lastName", lastName);
        // Bypasses FinalizeEvent, because entries are sent one by one at once and not in the event
        // batches.
        sweepstakes.Add(Json(payload));
    }

    /// <summary>
    /// Room and round are written as given, even when empty or -1, unlike in the events that use
    /// the Round helper.
    /// </summary>
    void SendRound(string eventName, string roomID, int roundID, int maxLevelCd, string result, OrderedDictionary<string, string>? extraParams) =>
        SendWithExtras(eventName, Extend(extraParams, [("roomid", roomID), ("roundid", Text(roundID)), ("maxlevelcd", Text(maxLevelCd)), ("resulttype", result)]));

    void SendWithExtras(string eventName, OrderedDictionary<string, string>? extraParams)
    {
        if (GetBasePayload(eventName) is not { } payload) return;
        // The extras become one string: their JSON between single quotes. Its double quotes are
        // escaped once more when the whole payload is written, so a reader has to parse twice.
        payload["extraParams"] = $"'{GameJson.Write(extraParams)}'";
        FinalizeEvent(payload);
    }

    /// <summary>
    /// Null tells the caller to drop the event. It comes silently while the collection is closed,
    /// and with an error in the log when player id, app name or version is empty. A null country
    /// doesn't count as missing.
    /// </summary>
    OrderedDictionary<string, string?>? GetBasePayload(string eventName)
    {
        if (!IsOpen) return null;
        if (client.IsComplete)
            return new OrderedDictionary<string, string?>
            {
                ["eventUUID"] = Guid.NewGuid().ToString("N"),
                ["timestamp"] = Text(DateTimeOffset.UtcNow.ToUnixTimeSeconds()),
                ["eventName"] = eventName,
                ["userID"] = client.PlayerId,
                ["appName"] = client.AppName,
                ["appVersion"] = client.AppVersion,
                ["country"] = client.Country,
                ["platform"] = client.Platform,
            };
        Log.Error("Required parameter(s) null or empty. Please assign values with Init() before calling other functions.");
        return null;
    }

    void FinalizeEvent(OrderedDictionary<string, string?> payload)
    {
        var json = Json(payload);
        Log.Debug($"Finalized Payload JSON:\n{json}");
        // The buffer puts the text into the preferences before it returns, and callers set their
        // marks afterwards. A stop in between can therefore repeat an event, but not mark one that
        // was never handed over.
        buffer.AddEvent(json);
    }

    /// Stored events are told apart by a bar, which can stand in any text of theirs.
    static string Json(OrderedDictionary<string, string?> payload) => GameJson.Write(payload).Replace("|", @"\u007c");

    /// A key that is there already is the caller's mistake.
    static OrderedDictionary<string, string> Extend(OrderedDictionary<string, string>? extraParams, ReadOnlySpan<(string Key, string Value)> added)
    {
        // Works on a copy, so the caller can use its dictionary again for the next event.
        var extended = extraParams is null ? [] : new OrderedDictionary<string, string>(extraParams);
        // Add throws on a key that exists, where the indexer would overwrite it: extras with a
        // roomid make Round_Start throw. As the fields are joined before GetBasePayload is asked,
        // this happens even while the collection is off.
        foreach (var (key, value) in added) extended.Add(key, value);
        return extended;
    }

    /// <summary>
    /// An empty room and a round of -1 yield nothing. Round 0 is a real round: "r1" and 0 yield
    /// both fields.
    /// </summary>
    static IEnumerable<(string, string)> Round(string roomID, int roundID)
    {
        if (!string.IsNullOrEmpty(roomID)) yield return ("roomid", roomID);
        if (roundID != NoRound) yield return ("roundid", Text(roundID));
    }

    static (string, string)[] Currency(string id, int quantity, int balance) => [("currencyid", id), ("currencyqty", Text(quantity)), ("currencybal", Text(balance))];

    static (string, string)[] Item(string id, int quantity, int balance) => [("itemid", id), ("itemqty", Text(quantity)), ("itembal", Text(balance))];

    /// <summary>
    /// An absent value leaves its key out of the JSON altogether, instead of sending it empty.
    /// </summary>
    static void AddUnlessEmpty(OrderedDictionary<string, string?> payload, string key, string? value)
    {
        if (!string.IsNullOrEmpty(value)) payload[key] = value;
    }

    /// <summary>
    /// The invariant culture keeps digits and the minus sign the same on every device. Taking a
    /// long lets one method serve counts and Unix seconds.
    /// </summary>
    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}

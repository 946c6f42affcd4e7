using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Settings;

/// The kinds of reminders. Their names are the keys of their texts.
public enum LocalNotificationId
{
    AnswerForLastTriedPuzzle = 0,
    ClaimFreeLoginBonus = 1,
    NewDailyChallengeNotification = 4,
    DailyChallengeEndingNotification = 5,
    LocalNotificationInactiveOneDay = 6,
    LocalNotificationInactiveThreeDays = 7,
    LocalNotificationInactiveSevenDays = 8,
    MasteryChallengeComplete = 9,
}

/// What a kind wants to say, and when. A kind with nothing to say gives the empty value.
public readonly record struct LocalNotificationData(LocalNotificationId Id, string Message, string TranslationKey, string GroupId, DateTime SendTime)
{
    public bool IsValid =>
        !string.IsNullOrEmpty(Message) && !string.IsNullOrEmpty(TranslationKey) && !string.IsNullOrEmpty(GroupId) && SendTime > SystemTime.Now;
}

/// One kind of reminder, asked when the player leaves.
public interface ILocalNotification
{
    LocalNotificationData GetData();
}

/// Names the next word that the player couldn't solve.
public sealed class AnswerForLastTriedPuzzle(ICrosswordProgressRepository progress, ILocalNotificationRepository texts) : ILocalNotification
{
    const LocalNotificationId Id = LocalNotificationId.AnswerForLastTriedPuzzle;

    public LocalNotificationData GetData() =>
        progress.SelectedWordId is { Length: > 0 } answer
        && progress.CrosswordDataDictionary?.GetValueOrDefault(answer) is { } letters
        && Array.Exists(letters, static letter => letter is not { Submitted: true })
            ? texts.Announce(Id, SystemTime.Now.AddMinutes(texts.GetMinutes(Id)), answer)
            : default;
}

/// Misses the player after some days.
public sealed class InactiveNotification : ILocalNotification
{
    readonly LocalNotificationId _id;
    readonly ILocalNotificationRepository _texts;

    public InactiveNotification(LocalNotificationId id, ILocalNotificationRepository texts)
    {
        if (id is not (LocalNotificationId.LocalNotificationInactiveOneDay or LocalNotificationId.LocalNotificationInactiveThreeDays
            or LocalNotificationId.LocalNotificationInactiveSevenDays))
            throw new ArgumentException($"Used incorrect local notification ID to create InactiveNotification: {id}", nameof(id));
        (_id, _texts) = (id, texts);
    }

    public LocalNotificationData GetData() => _texts.Announce(_id, SystemTime.Now.AddMinutes(_texts.GetMinutes(_id)));
}

/// Texts, groups and delays of the reminders, from the server's settings. A kind without a record has nothing to say.
public interface ILocalNotificationRepository
{
    string GetLangKey(LocalNotificationId id);
    string GetGroup(LocalNotificationId id);
    int GetMinutes(LocalNotificationId id);
    string GetMessage(LocalNotificationId id, params object[] arguments);
}

public sealed class LocalNotificationRepository(RecordSharing sharing)
    : SharedRepository<LocalNotificationDTO>(sharing, DataType.Static, "Notifications"), ILocalNotificationRepository
{
    public string GetLangKey(LocalNotificationId id) => Find(id)?.Message ?? "";

    public string GetGroup(LocalNotificationId id) => Find(id)?.Group ?? "";

    public int GetMinutes(LocalNotificationId id) => Find(id)?.Minutes ?? 0;

    public string GetMessage(LocalNotificationId id, params object[] arguments)
    {
        try
        {
            return string.Format(GetLangKey(id), arguments);
        }
        catch (FormatException error)
        {
            // A text that asks for more than its kind knows must not cost the others theirs.
            Log.Exception(error, id);
            return "";
        }
    }

    BalanceLocalNotificationDTO? Find(LocalNotificationId id) => Data.Notifications?.Find(record => record.Key == id.ToString());
}

public static class LocalNotificationTexts
{
    /// The kind's own text, with the answers to its questions.
    public static LocalNotificationData Announce(this ILocalNotificationRepository texts, LocalNotificationId id, DateTime time, params object[] arguments) =>
        new(id, texts.GetMessage(id, arguments), texts.GetLangKey(id), texts.GetGroup(id), time);
}

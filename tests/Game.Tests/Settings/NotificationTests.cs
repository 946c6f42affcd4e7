/*
 * Checks which reminders are handed to the device when the player leaves. Desktop plays the
 * device's service and puts what it gets into _waiting, the list that the test reads. Pausing the
 * loop means leaving the game, and going on means coming back.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

public class NotificationTests : FeatureTest
{
    /// <summary>
    /// A field initializer runs before the base constructor, so the list exists even if
    /// BindStandIns is called from there.
    /// </summary>
    readonly List<DeviceNotification> _waiting = [];

    protected override void BindStandIns(Container scene) => scene.Bind<INotificationService>().ToInstance(new Desktop(_waiting));

    sealed class Desktop(List<DeviceNotification> waiting) : INotificationService
    {
        public void RegisterChannel(string id, string name, string description) { }

        public int Send(DeviceNotification notification)
        {
            waiting.Add(notification);
            // The id is the count after adding, so the first reminder gets 1.
            return waiting.Count;
        }

        public void Cancel(int id) { }

        public void CancelAll() => waiting.Clear();

        public void RemoveDisplayed() { }
    }

    sealed class Soon : ILocalNotification
    {
        public LocalNotificationData GetData() => new(default, "Soon", "Soon", "tests", SystemTime.Now.AddMinutes(1));
    }

    sealed class Broken : ILocalNotification
    {
        public LocalNotificationData GetData() => throw new FormatException("A test fails here on purpose.");
    }

    /// <summary>
    /// The minutes 1440, 4320 and 10080 are one, three and seven days. Soon asks for one minute and
    /// gets three. Rounding hides the moment between planning and checking.
    /// </summary>
    [Fact]
    public void Reminders_wait_while_the_player_is_away_unless_he_wants_none()
    {
        using var controller = Services.Resolve<ILocalNotificationController>();
        var creator = Services.Resolve<ILocalNotificationCreator>();
        // Registered ahead of Soon, so its exception would keep Soon from being planned if it
        // weren't caught.
        creator.RegisterNewNotification(new Broken());
        creator.RegisterNewNotification(new Soon());
        Loop.SetPaused(true);
        // One for each length of absence, and the one that was added; none so soon after leaving.
        Assert.Equal([1440, 4320, 10080, 3], _waiting.Select(reminder => Math.Round((reminder.FireTime - DateTime.Now).TotalMinutes)));
        Loop.SetPaused(false);
        Assert.Empty(_waiting);
        Services.Resolve<IUserDataRepository>().NotificationsEnabled = false;
        Loop.SetPaused(true);
        Assert.Empty(_waiting);
    }
}

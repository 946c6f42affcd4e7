/*
 * Compares the ways in which parts of the game talk to each other: the message bus, the
 * application event bus, the registrar, scheduled tasks and events by key. Each test lets its
 * handlers write to a list, counter or text and then checks who heard what and how often. The
 * rules differ between them, above all on whether the same subscriber may be added twice.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class MessageTests : LoopTest
{
    class News(string word) : Message
    {
        public string Word => word;
    }

    [Fact]
    public void A_message_reaches_those_who_asked_for_its_type_as_often_as_they_did()
    {
        var bus = new MessageBus();
        var heard = new List<string>();
        Action<News> handler = message => heard.Add(message.Word);
        bus.Subscribe(handler);
        // Adding the same handler again counts: "lamp" is heard twice. One Unsubscribe takes away
        // one of the two, so "moon" is heard once.
        bus.Subscribe(handler);
        bus.Subscribe<Message>(_ => heard.Add("any"));
        bus.Post(new News("lamp"));
        bus.Unsubscribe(handler);
        bus.Post(new News("moon"));
        // The type argument decides, not the type of the object. This reaches only the handler for
        // Message, whereas the News posted above never did.
        bus.Post<Message>(new News("tree"));
        bus.Post(new LobbyShownMessage());
        Assert.Equal(["lamp", "lamp", "moon", "any"], heard);
    }

    class Bell : ApplicationEvent;

    class Shop(Action? onBell = null) : IApplicationEventSubscriber<Bell>
    {
        public int Closed;
        public void OnReceiveUpdateAsync(Bell update)
        {
            Closed++;
            onBell?.Invoke();
        }
    }

    [Fact]
    public void An_application_event_reaches_every_class_once_and_never_runs_in_circles()
    {
        var bus = new ApplicationEventBus();
        var shop = new Shop();
        bus.AddSubscribersSource(shop);
        // An object that subscribes to nothing is accepted without effect.
        bus.AddSubscribersSource(new object());
        // This bus allows one subscriber per class, so a second Shop is refused while the first is
        // in place.
        Assert.Throws<InvalidOperationException>(() => bus.AddSubscribersSource(new Shop()));
        bus.PublishUpdate(new Bell());
        // Also makes room for the next Shop further down, which would otherwise be refused.
        bus.RemoveSubscriber(shop);
        bus.PublishUpdate(new Bell());
        Assert.Equal(1, shop.Closed);

        var endless = new Shop(() => bus.PublishUpdate(new Bell()));
        bus.AddSubscribersSource(endless);
        Assert.Throws<InsufficientExecutionStackException>(() => bus.PublishUpdate(new Bell()));
        // The handler publishes again each time it runs. Seven nested rounds go through, and the
        // eighth publish throws before it reaches the handler.
        Assert.Equal(7, endless.Closed);
        // The failure leaves no open event behind.
        Assert.Throws<InsufficientExecutionStackException>(() => bus.PublishUpdate(new Bell()));
        Assert.Equal(14, endless.Closed);

        // Unlike the bus above, the registrar takes several subscribers of the same class and
        // calls each one.
        var registrar = new SubscriberRegistrar();
        Shop[] shops = [new(), new()];
        foreach (var open in shops) registrar.AddSubscriber<Bell>(open);
        registrar.PublishUpdates(new Bell());
        Assert.All(shops, static open => Assert.Equal(1, open.Closed));
    }

    [Fact]
    public void Scheduled_tasks_run_until_one_takes_over()
    {
        var tasks = new ScheduledTasksManager();
        var ran = new List<int>();
        foreach (var (number, takesOver) in ((int, bool)[])[(1, false), (2, true), (3, false)])
            tasks.Schedule(() =>
            {
                ran.Add(number);
                return Task.FromResult(takesOver);
            });
        Assert.True(ResultOf(tasks.Execute()));
        // The task that took over also ended the round for those behind it: number 3 is dropped,
        // not kept for the next Execute.
        Assert.False(ResultOf(tasks.Execute()));
        Assert.Equal([1, 2], ran);
    }

    [Fact]
    public void A_component_hears_the_events_that_it_listens_to_until_it_is_gone()
    {
        var (told, score) = ("", new EventKey<int>("score"));
        var listener = new SceneObject("Listener").Add<EventListeningBehaviour>();
        listener.Listen(new EventKey("score"), () => told += "plain ");
        listener.Listen(score, points =>
        {
            told += points + " ";
            // Subscribes and destroys the listener while the event is still being delivered. The
            // late one must not hear the 5 that is under way, only the 6 that follows.
            new SceneObject("Late").Add<EventListeningBehaviour>().Listen(score, late => told += $"late {late} ");
            EngineObject.DestroyImmediate(listener.Object);
        });
        // Only the listener with an int key hears this; the plain key has the same name but counts
        // as another event.
        EventManager.ActionByName("score", 5)();
        EventManager.Trigger(score, 6);
        // The plain listener went with its object, so nothing is added here.
        EventManager.Trigger(new EventKey("score"));
        Assert.Equal("5 late 6 ", told);
    }
}

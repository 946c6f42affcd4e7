namespace KestovarWords.Phone;

public enum Mood
{
    Works,
    Refuses,
    Fails,
    Hangs,
}

/// How a service of the phone behaves. At home everything works at once; tests try the rest.
public sealed class Behaviour
{
    public Mood Mood { get; set; }

    public TimeSpan Delay { get; set; }

    /// Whether the service does what it is asked, once it has come to an answer.
    public async Task<bool> IsWillingAsync()
    {
        if (Mood == Mood.Hangs) await new TaskCompletionSource().Task;
        if (Delay > TimeSpan.Zero) await Task.Delay(Delay);
        return Mood == Mood.Fails ? throw new IOException("The service has failed.") : Mood != Mood.Refuses;
    }
}

namespace KestovarWords.Ui;

/// What a badge says.
public readonly record struct NotificationStatus(bool HasNotification, int Number)
{
    public NotificationStatus(int number) : this(number > 0, number) { }
}

using KestovarWords.Engine;

namespace KestovarWords.Net;

/// Makes commands that ask the container for services of their own.
public sealed class CommandFactory(Container container)
{
    public T Create<T>() where T : class => container.Create<T>();

    public T Create<T>(object request) where T : class => container.Create<T>(request);
}

using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Makes controllers for those who will own them.
public interface ICreateControllerCommand
{
    TController Execute<TController>();
    TController Execute<TController>(Type type);

    /// The parameters are there for this one creation and for all that is made during it.
    TController Execute<TController, TParameters>(TParameters parameters);
}

public sealed class CreateControllerCommand(Container container) : ICreateControllerCommand
{
    public TController Execute<TController>() => container.Resolve<TController>();

    public TController Execute<TController>(Type type) => (TController)container.Resolve(type)!;

    public TController Execute<TController, TParameters>(TParameters parameters)
    {
        // The parameters replace a binding of their type for good.
        container.Unbind<TParameters>();
        return container.ResolveWith<TController, TParameters>(parameters);
    }
}

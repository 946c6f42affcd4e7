using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords;

/// How features bind their records.
public static class RecordBindingExtensions
{
    /// A record of the game. It stops listening to the storage and the server when its container ends: many end with their scene.
    public static Binding BindRepository<TContract, T>(this Container container) where T : TContract, IDisposable
    {
        var binding = container.Bind<TContract, T>().Also<IDisposable>().Single();
        return typeof(T).IsAssignableTo(typeof(ISharedRepository)) ? binding.Also<ISharedRepository>() : binding;
    }
}

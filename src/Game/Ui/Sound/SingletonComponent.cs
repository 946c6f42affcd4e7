using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A component of which there is one, made when first asked for, and kept when scenes change.
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance != null) return _instance;
            var home = new SceneObject(typeof(T).FullName!);
            home.KeepOnSceneLoad();
            return _instance = home.Add<T>();
        }
    }
}

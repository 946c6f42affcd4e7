/*
 * Starts a scene load and polls it once a frame until it is far enough along, passing progress to
 * the caller. The overloads all meet in WaitAsync, and the one with parameters also fills the data
 * bucket on the way. Cancelling ends the wait with false; the loading itself isn't told.
 */
using KestovarWords.Engine;

namespace KestovarWords.Framework;

public enum LoadSceneMode
{
    /// Replaces the scenes that are there.
    Single = 0,
    Additive = 1,
}

/// Loads a scene. True once it is loaded, false if the token was cancelled before.
public interface ILoadSceneCommand
{
    Task<bool> ExecuteAsync(string name, LoadSceneMode mode, CancellationToken token);
    Task<bool> ExecuteAsync(string name, LoadSceneMode mode, Action<float> onProgress, CancellationToken token);

    /// The root of the new scene finds the parameters in the data bucket.
    Task<bool> ExecuteAsync<TParameters>(string name, TParameters parameters, LoadSceneMode mode, Action<float> onProgress, CancellationToken token);
}

public sealed class LoadSceneCommand(IDataBucket dataBucket) : ILoadSceneCommand
{
    const float SceneLoadedProgress = 0.9f;

    public Task<bool> ExecuteAsync(string name, LoadSceneMode mode, CancellationToken token) => ExecuteAsync(name, mode, static _ => { }, token);

    public Task<bool> ExecuteAsync(string name, LoadSceneMode mode, Action<float> onProgress, CancellationToken token) =>
        WaitAsync(Begin(name, mode), onProgress, token);

    public Task<bool> ExecuteAsync<TParameters>(string name, TParameters parameters, LoadSceneMode mode, Action<float> onProgress, CancellationToken token)
    {
        var loading = Begin(name, mode);
        // Stored under the static type TParameters, so the root must take exactly that type. After
        // a cancelled wait they stay in the bucket until taken or replaced.
        dataBucket.Put(parameters);
        return WaitAsync(loading, onProgress, token);
    }

    static SceneLoading Begin(string name, LoadSceneMode mode) => Scenes.Load(name, additive: mode == LoadSceneMode.Additive);

    static async Task<bool> WaitAsync(SceneLoading loading, Action<float> onProgress, CancellationToken token)
    {
        var reported = 0f;
        onProgress(reported);
        while (true)
        {
            // Only growth is reported: progress of 0.5, 0.5 and then 0.95 after a frame gives 0,
            // 0.5, 1.
            if (loading.Progress > reported) onProgress(reported = loading.Progress);
            await Frames.Next();
            // Checked before the token, so a load that got this far counts as loaded even if
            // cancelled meanwhile.
            if (loading.Progress >= SceneLoadedProgress)
            {
                onProgress(1);
                return true;
            }
            if (token.IsCancellationRequested) return false;
        }
    }
}

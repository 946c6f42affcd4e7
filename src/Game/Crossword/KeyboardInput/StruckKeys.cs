using KestovarWords.Engine;

namespace KestovarWords.Crossword.KeyboardInput;

/// What was struck on the desktop's keyboard and no word has taken yet. Fast hands are ahead of the game while it celebrates.
sealed class StruckKeys
{
    /// After a longer pause a player has seen that the word is finished.
    const double Pause = 0.8;

    readonly Queue<(char Key, double Time)> _waiting = new();

    /// The end of a word that is full without it: who types words whole strikes it all the same.
    string _needless = "";

    double _lastTime;

    public bool Any => _waiting.Count > 0;

    public void Add(char key) => _waiting.Enqueue((key, Time.Now));

    /// Gives the next key that still means something.
    public bool TryTake(out char key)
    {
        while (_waiting.TryDequeue(out var next))
        {
            key = next.Key;
            var isNeedless = _needless.StartsWith(key) && next.Time - _lastTime < Pause;
            _needless = isNeedless ? _needless[1..] : "";
            _lastTime = next.Time;
            if (!isNeedless) return true;
        }
        key = default;
        return false;
    }

    public void Skip(string needless) => _needless = needless;

    public void Forget()
    {
        _waiting.Clear();
        _needless = "";
    }
}

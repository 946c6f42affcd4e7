namespace KestovarWords;

/// The application's heartbeat: one tick a frame, with its seconds of game time.
public interface IFramePulse
{
    event Action<float>? TickEvent;
}

namespace KestovarWords.App;

/// How fast a reply comes in, smoothed so that the number can be read.
public sealed class DownloadSpeedCounter
{
    const float Smoothing = 0.75f;

    ulong _lastBytes;
    DateTime _startTime;
    double _averageSpeed;

    public ulong DownloadedBytes { get; private set; }

    /// 0 while nobody has said it.
    public int ContentLength { get; private set; }

    public void Init() => _startTime = DateTime.UtcNow;

    public void Update(ulong downloadedBytes, int contentLength)
    {
        // A new reply has begun.
        if (downloadedBytes < DownloadedBytes) _lastBytes = 0;
        (DownloadedBytes, ContentLength) = (downloadedBytes, contentLength);
    }

    /// Bytes a second since the last call.
    public double Calculate()
    {
        var now = DateTime.UtcNow;
        var speed = (DownloadedBytes - _lastBytes) / (now - _startTime).TotalSeconds;
        (_lastBytes, _startTime) = (DownloadedBytes, now);
        return _averageSpeed = speed * (1 - Smoothing) + _averageSpeed * Smoothing;
    }
}

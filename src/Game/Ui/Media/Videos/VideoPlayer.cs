using Mirevale.Data.Downloads;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Plays a video in a loop.</summary>
sealed class VideoPlayer : Component
{
    readonly CancellationTokenSource _cancellation = new();
    double _nextFrameTime = double.MaxValue;

    public Video? Video { private get; set; }
    public Texture Texture => Video!.Texture;

    /// <summary>Loads a video from the cache or the web. Throws if it can't be played.</summary>
    public async Task Load(string url)
    {
        CachedResult<Video> result = await CachedDownloader.GetVideoAsync(url, int.MaxValue, _cancellation.Token);
        if (_cancellation.IsCancellationRequested)
            result.Value?.Dispose();
        _cancellation.Token.ThrowIfCancellationRequested();
        Video = result.Value ?? throw new IOException(result.Error);
    }

    public void Play() => _nextFrameTime = Clock.RealNow + Video!.FrameSeconds;

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _nextFrameTime)
            ShowNextFrame().Forget();
    }

    protected override void OnDestroyed()
    {
        _cancellation.Cancel();
        Video?.Dispose();
    }

    async Task ShowNextFrame()
    {
        double dueTime = _nextFrameTime;
        _nextFrameTime = double.MaxValue;
        await Video!.ShowNext();
        _nextFrameTime = Math.Max(dueTime + Video.FrameSeconds, Clock.RealNow);   // don't catch up on frames missed while hidden
    }
}

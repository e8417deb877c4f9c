using Mirevale.Data.Downloads;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Plays a video again and again.</summary>
sealed class VideoPlayer : Component
{
    readonly CancellationTokenSource _cancellation = new();
    double _nextFrameTime = double.MaxValue;

    public Video? Video { private get; set; }
    public Texture Texture => Video!.Texture;

    /// <summary>Brings it from the web. Fails if it can't be played.</summary>
    public async Task Load(string url)
    {
        CachedResult<Video> answer = await CachedDownloader.GetVideoAsync(url, int.MaxValue, _cancellation.Token);
        if (_cancellation.IsCancellationRequested)
            answer.Value?.Dispose();
        _cancellation.Token.ThrowIfCancellationRequested();
        Video = answer.Value ?? throw new IOException(answer.Error);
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
        double due = _nextFrameTime;
        _nextFrameTime = double.MaxValue;
        await Video!.ShowNext();
        _nextFrameTime = Math.Max(due + Video.FrameSeconds, Clock.RealNow);   // what it has missed while it wasn't seen is not made up for
    }
}

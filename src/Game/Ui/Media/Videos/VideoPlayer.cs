using Mirevale.Data.Downloads;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Plays a video again and again.</summary>
sealed class VideoPlayer : Component
{
    readonly CancellationTokenSource _end = new();
    double _nextAt = double.MaxValue;

    public Video? Video { private get; set; }
    public Texture Texture => Video!.Texture;

    /// <summary>Brings it from the web. Fails if it can't be played.</summary>
    public async Task Load(string url)
    {
        CachedResult<Video> answer = await CachedDownloader.GetVideoAsync(url, int.MaxValue, _end.Token);
        if (_end.IsCancellationRequested)
            answer.Value?.Dispose();
        _end.Token.ThrowIfCancellationRequested();
        Video = answer.Value ?? throw new IOException(answer.Error);
    }

    public void Play() => _nextAt = Clock.RealNow + Video!.FrameSeconds;

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _nextAt)
            ShowNext().Forget();
    }

    protected override void OnDestroyed()
    {
        _end.Cancel();
        Video?.Dispose();
    }

    async Task ShowNext()
    {
        double due = _nextAt;
        _nextAt = double.MaxValue;
        await Video!.ShowNext();
        _nextAt = Math.Max(due + Video.FrameSeconds, Clock.RealNow);   // what it has missed while it wasn't seen is not made up for
    }
}

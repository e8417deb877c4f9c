using Mirevale.Data.Downloads;

namespace Mirevale.Ui.Media.Videos;

/// <summary>Plays a video from the web, again and again.</summary>
sealed class VideoPlayer(string url) : Component
{
    readonly CancellationTokenSource _end = new();
    Video? _video;
    double _nextAt = double.MaxValue;

    public Texture Texture => _video!.Texture;

    /// <summary>Fails if it can't be played.</summary>
    public async Task Prepare()
    {
        CachedResult<Video> answer = await CachedDownloader.GetVideoAsync(url, int.MaxValue, _end.Token);
        if (_end.IsCancellationRequested)
            answer.Value?.Dispose();
        _end.Token.ThrowIfCancellationRequested();
        _video = answer.Value ?? throw new IOException(answer.Error);
    }

    public void Play() => _nextAt = Clock.RealNow + _video!.Seconds;

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _nextAt)
            ShowNext().Forget();
    }

    protected override void OnDestroyed()
    {
        _end.Cancel();
        _video?.Dispose();
    }

    async Task ShowNext()
    {
        double due = _nextAt;
        _nextAt = double.MaxValue;
        await _video!.ShowNext();
        _nextAt = Math.Max(due + _video.Seconds, Clock.RealNow);   // what it has missed while it wasn't seen is not made up for
    }
}

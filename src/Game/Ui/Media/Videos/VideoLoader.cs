namespace Mirevale.Ui.Media.Videos;

/// <summary>Plays an online video. Shows a placeholder and a spinner while it loads.</summary>
public class VideoLoader : Component
{
    readonly EngineLogger _log = new("VideoLoader");

    public Image PlaceholderBackground, RawImage;
    public SceneObject Loading;
    public KeepAspect AspectFitter;

    public readonly MReactiveProperty<bool> IsPlaying = new(false);

    VideoPlayer? _player;

    /// <summary>Loads a video and plays it in place of the current one. Throws if it can't be played.</summary>
    public async Task<VideoLoaderResult> LoadVideo(VideoLoaderArgs args)
    {
        Cleanup();
        VideoPlayer player = _player = RawImage.Object.Add(new VideoPlayer());
        try
        {
            await player.Load(args.Url);
        }
        catch (IOException e)
        {
            throw new IOException($"_player error: {e.Message}");
        }
        (int width, int height) = (player.Texture.Width, player.Texture.Height);
        _log.Info($"Video ready: {args.Url} ({width}x{height})");
        (AspectFitter.Mode, AspectFitter.Ratio) = (args.Aspect, (float)width / height);
        RawImage.Texture = player.Texture;
        player.Play();
        IsPlaying.Value = true;
        return new((width, height));
    }

    public void Cleanup()
    {
        IsPlaying.Value = false;
        RawImage.Texture = null;
        _player?.Destroy();
        _player = null;
    }

    protected override void OnCreated() => this.Observe(IsPlaying, (_, isPlaying) => (Loading.Active, RawImage.Enabled, PlaceholderBackground.Enabled) = (!isPlaying, isPlaying, !isPlaying));
}

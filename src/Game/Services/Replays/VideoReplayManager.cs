using Mirevale.Gameplay;

namespace Mirevale.Services.Replays;

/// <summary>Records the end of each level, so the player can watch and share it. This base class doesn't record anything.</summary>
public abstract class VideoReplayManager : Component
{
    public MReactiveProperty<VideoReplayState> State { get; } = new(VideoReplayState.None);

    public virtual void Init() => State.OnChanged += OnReplayStateChanged;

    protected virtual void OnReplayStateChanged(VideoReplayState before, VideoReplayState after)
    {
    }

    public virtual void OnGameStateChanged(GameState before, GameState after)
    {
    }

    public virtual void Reset()
    {
    }

    public virtual void StartRecording()
    {
    }

    public virtual void StopRecording()
    {
    }

    public virtual void ConcatenateRecording()
    {
    }

    public virtual void SaveRecording()
    {
    }

    public virtual void ShareRecording()
    {
    }

    /// <summary>Returns a texture that plays the video. Valid until the next recording.</summary>
    public virtual Texture GetPreviewTexture() => new(640, 320);
}

using Mirevale.Gameplay;

namespace Mirevale.Services.Replays;

/// <summary>Records the end of a level, for the player to see again and to share. This base records nothing.</summary>
public abstract class VideoReplayManager : Component
{
    public MReactiveProperty<VideoReplayState> State { get; } = new(VideoReplayState.None);

    public virtual void Init() => State.OnChanged += OnReplayStateChanged;

    protected virtual void OnReplayStateChanged(VideoReplayState before, VideoReplayState after)
    {
    }

    /// <summary>Of the running level.</summary>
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

    /// <summary>Shown until the next recording.</summary>
    public virtual Texture GetPreviewTexture() => new(640, 320);
}

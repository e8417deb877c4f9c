namespace Engine;

/// <summary>A clip, or several between which a value of the animator blends. Without either, everything is at rest.</summary>
public sealed class MotionState
{
    public MotionClip? Clip;
    public MotionBlend? Blend;

    /// <summary>The animator's value that the speed is multiplied with; below 0 it runs backwards.</summary>
    public string? Speed;

    /// <summary>The state that follows when it has played once.</summary>
    public string? Next;

    internal IEnumerable<MotionClip> Clips => Blend?.Clips.Select(key => key.Clip) ?? (Clip is null ? [] : [Clip]);
}

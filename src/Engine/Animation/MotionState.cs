namespace Engine;

/// <summary>A clip or a blend of several. With neither, everything is at rest.</summary>
public sealed class MotionState
{
    public MotionClip? Clip;
    public MotionBlend? Blend;

    /// <summary>The animator value to multiply the speed by. If it is negative, the state plays backwards.</summary>
    public string? Speed;

    /// <summary>The state to play once this one has finished.</summary>
    public string? Next;

    internal IEnumerable<MotionClip> Clips => Blend?.Clips.Select(key => key.Clip) ?? (Clip is null ? [] : [Clip]);
}

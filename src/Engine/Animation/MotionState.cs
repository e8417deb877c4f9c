namespace Engine;

/// <summary>A state that plays a clip or a blend of several. With neither, it shows the rest pose.</summary>
public sealed class MotionState
{
    public MotionClip? Clip;
    public MotionBlend? Blend;

    /// <summary>The name of the animator value that multiplies the speed. If the value is negative, the state plays backwards.</summary>
    public string? Speed;

    /// <summary>The state to play once this one has finished.</summary>
    public string? Next;

    internal IEnumerable<MotionClip> Clips => Blend?.Clips.Select(key => key.Clip) ?? (Clip is null ? [] : [Clip]);
}

namespace Korvo.Audio;

/// <summary>Options for playing a sound once.</summary>
public class AudioPlayArgs
{
    public float VolumeFactor = 1;
    public float PitchFactor = 1;

    /// <summary>Whether the sound comes from a position. Otherwise, it's equally loud everywhere.</summary>
    public bool IsSpatial;
    public Vector2 Position;

    /// <summary>If set, the sound moves with this object.</summary>
    public SceneObject? Transform;

    /// <summary>The sound plays at full volume up to this distance and can't be heard beyond <see cref="MaxDistance"/>, in metres.</summary>
    public float MinDistance = 15;
    public float MaxDistance = 45;
    public float CooldownTime;   // seconds before the same sound can play again, no matter where
    public Action? OnEnded;
}

namespace Korvo.Audio;

/// <summary>Options for playing a sound.</summary>
public class AudioPlayArgs
{
    public float VolumeFactor = 1;
    public float PitchFactor = 1;

    /// <summary>Whether the sound comes from a position instead of being equally loud everywhere.</summary>
    public bool IsSpatial;
    public Vector2 Position;

    /// <summary>The object the sound moves with, if any.</summary>
    public SceneObject? Transform;
    public float MinDistance = 15;   // metres; full volume up to this distance
    public float MaxDistance = 45;   // metres; inaudible beyond this distance
    public float CooldownTime;   // seconds until the same sound can play again, even from another source
    public Action? OnEnded;
}

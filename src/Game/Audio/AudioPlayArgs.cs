namespace Korvo.Audio;

/// <summary>How one sound is played this time.</summary>
public class AudioPlayArgs
{
    public float VolumeFactor = 1;
    public float PitchFactor = 1;

    /// <summary>Heard from where it is; otherwise everywhere alike.</summary>
    public bool IsSpatial;
    public Vector2 Position;

    /// <summary>Followed, if set.</summary>
    public SceneObject? Transform;

    /// <summary>Up to the first it is heard in full, beyond the second not at all.</summary>
    public float MinDistance = 15;
    public float MaxDistance = 45;

    /// <summary>Game seconds for which the same sound is refused to everybody.</summary>
    public float CooldownTime;
    public Action? OnEnded;
}

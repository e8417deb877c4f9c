namespace Mirevale.Audio;

/// <summary>A looping sound whose volume and pitch rise with speed, e.g. for engines, wind or rolling boulders.</summary>
public class SpeedSound : Component
{
    const float SmoothTime = 0.2f;   // seconds
    const float MinAudibleVolume = 0.003f;   // the source stops below this volume to free its voice

    float _speedRatio, _speedRatioVelocity;

    public AudioSource Source;
    public float TopSpeed;   // m/s; the sound doesn't change above this speed

    /// <summary>The values at a standstill (X) and at top speed (Y).</summary>
    public Vector2 VolumeRange = new(0, 1), PitchRange = new(0.6f, 1.5f);

    /// <summary>The current speed in m/s. Must be kept up to date by the object that makes the sound.</summary>
    public float Speed { get; set; }

    protected override void OnCreated() => Source.Loop = true;

    /// <summary>Updates the volume and pitch, and fades the sound out during pauses.</summary>
    protected override void OnFrame()
    {
        float targetRatio = Clock.IsPaused ? 0 : Math.Clamp(Speed / TopSpeed, 0, 1);
        _speedRatio = DampedSpring.MoveTowards(ref _speedRatioVelocity, _speedRatio, targetRatio, SmoothTime, Clock.RealDelta);
        Source.Volume = float.Lerp(VolumeRange.X, VolumeRange.Y, _speedRatio);
        Source.Pitch = float.Lerp(PitchRange.X, PitchRange.Y, _speedRatio);
        NearbyLoop.UpdatePlayback(Source, shouldPlay: Source.Volume > MinAudibleVolume);
    }
}

namespace Mirevale.Audio;

/// <summary>A looping sound that gets louder and higher the faster something moves, e.g. for engines, wind or rolling boulders.</summary>
public class SpeedSound : Component
{
    const float SmoothTime = 0.2f;   // seconds
    const float MinAudibleVolume = 0.003f;   // anything quieter doesn't take up a voice

    float _speedRatio, _speedRatioVelocity;

    public AudioSource Source;
    public float TopSpeed;   // m/s, above which the sound no longer changes

    /// <summary>The values at a standstill and at top speed.</summary>
    public Vector2 VolumeRange = new(0, 1), PitchRange = new(0.6f, 1.5f);

    /// <summary>In m/s. Must be kept up to date by whatever is moving.</summary>
    public float Speed { get; set; }

    protected override void OnCreated() => Source.Loop = true;

    /// <summary>Silences the sound during pauses.</summary>
    protected override void OnFrame()
    {
        float targetRatio = Clock.IsPaused ? 0 : Math.Clamp(Speed / TopSpeed, 0, 1);
        _speedRatio = Smooth.Damp(ref _speedRatioVelocity, _speedRatio, targetRatio, SmoothTime, Clock.RealDelta);
        Source.Volume = float.Lerp(VolumeRange.X, VolumeRange.Y, _speedRatio);
        Source.Pitch = float.Lerp(PitchRange.X, PitchRange.Y, _speedRatio);
        NearbyLoop.UpdatePlayback(Source, shouldPlay: Source.Volume > MinAudibleVolume);
    }
}

namespace Mirevale.Audio;

/// <summary>A loop that grows louder and higher with the speed of something: rolling stone, wind, an engine.</summary>
public class SpeedSound : Component
{
    /// <summary>In seconds.</summary>
    const float SmoothTime = 0.2f;

    /// <summary>What is quieter can't be heard.</summary>
    const float MinAudibleVolume = 0.003f;

    float _speedRatio, _speedRatioVelocity;

    public AudioSource Source;

    /// <summary>In metres a second. Faster makes no difference.</summary>
    public float TopSpeed;

    /// <summary>At a stand and at top speed.</summary>
    public Vector2 VolumeRange = new(0, 1), PitchRange = new(0.6f, 1.5f);

    /// <summary>In metres a second, kept up to date by whoever moves.</summary>
    public float Speed { get; set; }

    protected override void OnCreated() => Source.Loop = true;

    /// <summary>Nothing moves in a pause.</summary>
    protected override void OnFrame()
    {
        float targetRatio = Clock.IsPaused ? 0 : Math.Clamp(Speed / TopSpeed, 0, 1);
        _speedRatio = Smooth.Damp(ref _speedRatioVelocity, _speedRatio, targetRatio, SmoothTime, Clock.RealDelta);
        Source.Volume = float.Lerp(VolumeRange.X, VolumeRange.Y, _speedRatio);
        Source.Pitch = float.Lerp(PitchRange.X, PitchRange.Y, _speedRatio);
        NearbyLoop.UpdatePlayback(Source, shouldPlay: Source.Volume > MinAudibleVolume);
    }
}

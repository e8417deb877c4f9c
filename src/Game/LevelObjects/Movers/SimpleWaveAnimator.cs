namespace Mirevale.LevelObjects.Movers;

/// <summary>Makes its object bob up and down, even while something else is moving it.</summary>
public class SimpleWaveAnimator : Component
{
    public float Speed = 4;   // radians per second
    public float Amplitude = 0.1f;   // metres
    public bool UnscaledTime = true;

    float _angle, _lastOffset;

    /// <summary>Gives each object a different phase, so neighbours don't bob in unison.</summary>
    protected override void OnCreated() => _angle = Object.Id % 360;

    protected override void OnFrame()
    {
        _angle = (_angle + Speed * (UnscaledTime ? Clock.RealDelta : Clock.Delta)) % MathF.Tau;
        float offset = MathF.Sin(_angle) * Amplitude;
        Object.LocalPosition += new Vector2(0, offset - _lastOffset);
        _lastOffset = offset;
    }
}

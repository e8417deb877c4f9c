namespace Mirevale.LevelObjects.Movers;

/// <summary>Bobs up and down around its place.</summary>
public class SimpleWaveAnimator : Component
{
    /// <summary>In radians a second.</summary>
    public float Speed = 4;

    /// <summary>In metres.</summary>
    public float Amplitude = 0.1f;
    public bool UnscaledTime = true;

    Vector2 _origin;
    float _angle;

    /// <summary>Neighbours bob by turns.</summary>
    protected override void OnCreated() => (_origin, _angle) = (Object.LocalPosition, Object.Id % 360);

    protected override void OnFrame()
    {
        _angle = (_angle + Speed * (UnscaledTime ? Clock.RealDelta : Clock.Delta)) % MathF.Tau;
        Object.LocalPosition = _origin + new Vector2(0, MathF.Sin(_angle) * Amplitude);
    }
}

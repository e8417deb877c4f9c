namespace Mirevale.LevelObjects.Movers;

/// <summary>Bobs up and down around its place, wherever it is put.</summary>
public class SimpleWaveAnimator : Component
{
    /// <summary>In radians a second.</summary>
    public float Speed = 4;

    /// <summary>In metres.</summary>
    public float Amplitude = 0.1f;
    public bool UnscaledTime = true;

    float _angle, _lastOffset;

    /// <summary>Neighbours bob by turns.</summary>
    protected override void OnCreated() => _angle = Object.Id % 360;

    protected override void OnFrame()
    {
        _angle = (_angle + Speed * (UnscaledTime ? Clock.RealDelta : Clock.Delta)) % MathF.Tau;
        float offset = MathF.Sin(_angle) * Amplitude;
        Object.LocalPosition += new Vector2(0, offset - _lastOffset);
        _lastOffset = offset;
    }
}

namespace Mirevale.Gameplay.View.Shakes;

/// <summary>A shake of the camera.</summary>
public record CameraShakeArgs
{
    /// <summary>In metres.</summary>
    public float Strength;

    /// <summary>How often a second it changes its way.</summary>
    public float Speed;

    /// <summary>In seconds.</summary>
    public float Duration;

    /// <summary>Of the strength, from its start at 0 to its end at 1.</summary>
    public Curve Curve = new(new CurveKey(0, 1), new CurveKey(1, 0));
}

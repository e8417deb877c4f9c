namespace Mirevale.Gameplay.Cameras.Shakes;

public record CameraShakeArgs
{
    public float Strength;   // metres per 1/60 s; the camera moves by up to half of this
    public float Speed;   // direction changes per second
    public float Duration;   // seconds

    /// <summary>How the strength changes over the duration. Both axes run from 0 to 1.</summary>
    public Curve Curve = new(new CurveKey(0, 1), new CurveKey(1, 0));
}

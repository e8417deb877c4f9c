namespace Mirevale.Stick.Animation.Blend;

public record struct SLerpSettings
{
    public float lerpTime;   // seconds

    /// <summary>The easing curve, which maps elapsed time to progress, both from 0 to 1. Only used in <see cref="SALerp.defaultLerpSettings"/>.</summary>
    public Curve? lerpCurve;
}

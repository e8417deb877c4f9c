namespace Mirevale.Stick.Animation.Blend;

public record struct SLerpSettings
{
    public float lerpTime;   // seconds

    /// <summary>Eases the blend: maps its elapsed time to its progress, both from 0 to 1.</summary>
    public Curve? lerpCurve;
}

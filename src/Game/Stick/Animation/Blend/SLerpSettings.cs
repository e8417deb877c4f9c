namespace Mirevale.Stick.Animation.Blend;

public record struct SLerpSettings
{
    /// <summary>Game seconds.</summary>
    public float lerpTime;

    /// <summary>From the share of the time to the share of the way.</summary>
    public Curve? lerpCurve;
}

namespace Mirevale.Services.Ads.Films;

/// <summary>Where a limb or a thing is in a picture of a film.</summary>
readonly record struct AdPose(Vector2 Position, float Angle)
{
    /// <summary>That of what has broken.</summary>
    public static readonly AdPose Hidden = new(new(0, -100), 0);

    public bool IsHidden => Position.Y < -50;

    public static AdPose Lerp(AdPose from, AdPose to, float t) =>
        to.IsHidden ? to : new(Vector2.Lerp(from.Position, to.Position, t), from.Angle + t * MathF.IEEERemainder(to.Angle - from.Angle, 360));
}

namespace Mirevale.Services.Ads.Films;

/// <summary>Where a limb or a thing is in a picture of a film.</summary>
readonly record struct AdPlace(Vector2 At, float Angle)
{
    /// <summary>That of what has broken.</summary>
    public static readonly AdPlace Gone = new(new(0, -100), 0);

    public bool IsGone => At.Y < -50;

    public static AdPlace Between(AdPlace last, AdPlace next, float share) =>
        next.IsGone ? next : new(Vector2.Lerp(last.At, next.At, share), last.Angle + share * MathF.IEEERemainder(next.Angle - last.Angle, 360));
}

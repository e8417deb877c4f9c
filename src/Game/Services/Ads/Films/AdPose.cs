namespace Mirevale.Services.Ads.Films;

/// <summary>The pose of a limb or prop in one frame of an ad.</summary>
readonly record struct AdPose(Vector2 Position, float Angle)
{
    public static readonly AdPose Hidden = new(new(0, -100), 0);   // hides a broken prop far below the stage

    public bool IsHidden => Position.Y < -50;

    public static AdPose Lerp(AdPose from, AdPose to, float t) =>
        to.IsHidden ? to : new(Vector2.Lerp(from.Position, to.Position, t), from.Angle + t * MathF.IEEERemainder(to.Angle - from.Angle, 360));
}

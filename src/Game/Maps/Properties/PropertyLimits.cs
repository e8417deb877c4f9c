namespace Mirevale.Maps.Properties;

/// <summary>Limits that many properties share.</summary>
public static class PropertyLimits
{
    public static readonly (float Min, float Max) GreaterThanZero = (0, float.MaxValue), ZeroToOne = (0, 1), ZeroToHundred = (0, 100);

    /// <summary>A whole turn either way, in degrees.</summary>
    public static readonly (float Min, float Max) FullAngle = (Utils.FullAngleLimits.X, Utils.FullAngleLimits.Y);
}

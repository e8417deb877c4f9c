namespace Mirevale.Maps.Properties;

/// <summary>Limits used by many properties.</summary>
public static class PropertyLimits
{
    public static readonly (float Min, float Max) GreaterThanZero = (0, float.MaxValue), ZeroToOne = (0, 1), ZeroToHundred = (0, 100);
    public static readonly (float Min, float Max) FullAngle = (Utils.FullAngleLimits.X, Utils.FullAngleLimits.Y);   // degrees; a full turn in either direction
}

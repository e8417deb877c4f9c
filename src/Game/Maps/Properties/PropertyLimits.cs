namespace Mirevale.Maps.Properties;

/// <summary>Limits shared by many properties.</summary>
public static class PropertyLimits
{
    public static readonly (float Min, float Max) GreaterThanZero = (0, float.MaxValue), ZeroToOne = (0, 1), ZeroToHundred = (0, 100);
    public static readonly (float Min, float Max) FullAngle = (Utils.FullAngleLimits.X, Utils.FullAngleLimits.Y);   // a full turn in either direction, in degrees
}

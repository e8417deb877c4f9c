namespace Mirevale.DevTools.Vehicles;

/// <summary>How a car coped with hilly ground. The lean is in degrees, the gap and the distance are in metres.</summary>
public readonly record struct HillsResult(float MaxLean, float MaxGap, float Distance, bool IsUpright);

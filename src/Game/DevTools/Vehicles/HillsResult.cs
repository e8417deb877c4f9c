namespace Mirevale.DevTools.Vehicles;

/// <summary>How a car got over the hills. The lean is in degrees, everything else in metres.</summary>
public readonly record struct HillsResult(float MaxLean, float MaxGap, float Distance, bool IsUpright);

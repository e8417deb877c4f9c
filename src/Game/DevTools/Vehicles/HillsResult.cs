namespace Mirevale.DevTools.Vehicles;

/// <summary>In degrees and metres.</summary>
public readonly record struct HillsResult(float MaxLean, float MaxGap, float Distance, bool IsUpright);

namespace Mirevale.DevTools.Vehicles;

/// <summary>In degrees and metres.</summary>
public readonly record struct HillsResult(float StrongestLean, float WidestGap, float Distance, bool ArrivesUpright);

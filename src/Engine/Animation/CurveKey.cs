namespace Engine;

/// <summary>A point on a curve, with the slopes before and after it. Without slopes, straight lines connect it to its neighbours.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = float.NaN, float SlopeOut = float.NaN);

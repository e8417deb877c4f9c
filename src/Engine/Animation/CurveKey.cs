namespace Engine;

/// <summary>A point of a curve, with how steeply the curve comes in and goes out. Without slopes it goes straight to its neighbours.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = float.NaN, float SlopeOut = float.NaN);

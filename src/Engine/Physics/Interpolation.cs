namespace Engine;

/// <summary>How a body is drawn between two steps. Extrapolate does the same as Interpolate.</summary>
public enum Interpolation { None = 0, Interpolate = 1, Extrapolate = 2 }

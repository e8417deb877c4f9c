namespace Mirevale.DevTools.Figure;

/// <summary>How a figure's joints fared when it was thrown.</summary>
/// <param name="MaxGap">The widest gap in any joint, in metres.</param>
/// <param name="WideGapSteps">The number of physics steps with a gap of more than 3 cm.</param>
/// <param name="MaxOverbend">The farthest a joint was bent beyond its limits, in degrees.</param>
/// <param name="FinalOverbend">The farthest a joint is still bent beyond its limits when the figure has come to rest, in degrees.</param>
/// <param name="Seconds">How long the figure took to come to rest.</param>
public readonly record struct ThrowResult(float MaxGap, int WideGapSteps, float MaxOverbend, float FinalOverbend, double Seconds);

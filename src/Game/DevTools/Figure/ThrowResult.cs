namespace Mirevale.DevTools.Figure;

/// <summary>How a figure's joints fared when it was thrown.</summary>
/// <param name="MaxGap">The farthest a joint came apart, in metres.</param>
/// <param name="WideGapSteps">How many physics steps a joint was more than 3 cm apart.</param>
/// <param name="MaxOverbend">The farthest a joint was bent beyond its limits, in degrees.</param>
/// <param name="FinalOverbend">The farthest a joint is still bent beyond its limits at the end, in degrees.</param>
/// <param name="Seconds">How long it took the figure to lie still.</param>
public readonly record struct ThrowResult(float MaxGap, int WideGapSteps, float MaxOverbend, float FinalOverbend, double Seconds);

namespace Mirevale.DevTools.Figure;

/// <summary>What a throw did to a figure.</summary>
/// <param name="MaxGap">By how many metres a joint came apart at the worst.</param>
/// <param name="WideGapSteps">In how many steps one was more than 3 cm apart.</param>
/// <param name="MaxOverbend">By how many degrees a joint was bent beyond its limits at the worst.</param>
/// <param name="FinalOverbend">The same at the end.</param>
/// <param name="Seconds">Until it lay still.</param>
public readonly record struct ThrowResult(float MaxGap, int WideGapSteps, float MaxOverbend, float FinalOverbend, double Seconds);

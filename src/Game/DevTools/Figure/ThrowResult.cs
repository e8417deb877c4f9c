namespace Mirevale.DevTools.Figure;

/// <summary>What a throw did to a figure.</summary>
/// <param name="WidestGap">By how many metres a joint came apart at the worst.</param>
/// <param name="GapingSteps">In how many steps one was more than 3 cm apart.</param>
/// <param name="WorstOverbend">By how many degrees a joint was bent beyond its limits at the worst.</param>
/// <param name="Overbent">The same at the end.</param>
/// <param name="Seconds">Until it lay still.</param>
public readonly record struct ThrowResult(float WidestGap, int GapingSteps, float WorstOverbend, float Overbent, double Seconds);

namespace Mirevale.DevTools.Figure;

/// <summary>How a ragdoll got up and walked.</summary>
/// <param name="Seconds">Until its neck was above 1.3 metres.</param>
/// <param name="HighestSole">Until then.</param>
/// <param name="Distance">In the ten seconds after.</param>
/// <param name="LowestNeck">In the same time.</param>
public readonly record struct WalkResult(double Seconds, float HighestSole, float Distance, float LowestNeck);

namespace Mirevale.DevTools.Figure;

/// <summary>How a ragdoll got up and walked. Heights and distances are in metres.</summary>
/// <param name="Seconds">How long it took until the neck was above 1.3 metres.</param>
/// <param name="MaxSoleHeight">The highest position of a sole until then.</param>
/// <param name="Distance">How far it walked in the next ten seconds.</param>
/// <param name="MinNeckHeight">The lowest position of the neck while walking.</param>
public readonly record struct WalkResult(double Seconds, float MaxSoleHeight, float Distance, float MinNeckHeight);

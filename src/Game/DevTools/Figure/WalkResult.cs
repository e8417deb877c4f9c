namespace Mirevale.DevTools.Figure;

/// <summary>How a ragdoll got up and walked. All heights and distances are in metres.</summary>
/// <param name="Seconds">How long the ragdoll took to raise its neck above 1.3 metres.</param>
/// <param name="MaxSoleHeight">The highest a sole was raised in that time.</param>
/// <param name="Distance">How far the ragdoll walked in the ten seconds after that.</param>
/// <param name="MinNeckHeight">The neck's lowest position while walking.</param>
public readonly record struct WalkResult(double Seconds, float MaxSoleHeight, float Distance, float MinNeckHeight);

namespace Mirevale.DevTools.Hazards;

/// <summary>What a blast did to the player.</summary>
/// <param name="Speed">With which he left, in metres a second.</param>
/// <param name="Height">Up to which any of him came, in metres.</param>
/// <param name="Distance">To where he landed from where he stood, in metres.</param>
/// <param name="HealthLost">Before he hit anything else; of 100.</param>
readonly record struct BlastResult(float Speed, float Height, float Distance, float HealthLost);

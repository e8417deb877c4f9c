namespace Mirevale.DevTools.Hazards;

/// <summary>The effect of an explosion on the player's figure.</summary>
/// <param name="Speed">The figure's maximum speed, in m/s.</param>
/// <param name="Height">The highest point any limb reached, in metres.</param>
/// <param name="Distance">How far away the figure landed, in metres.</param>
/// <param name="HealthLost">The health lost to the explosion itself, out of 100.</param>
readonly record struct BlastResult(float Speed, float Height, float Distance, float HealthLost);

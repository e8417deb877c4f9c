namespace Mirevale.DevTools.Figure;

/// <summary>How smoothly a ragdoll blended back into its animation.</summary>
/// <param name="MaxLimbJump">The farthest a limb moved between two frames, in metres.</param>
/// <param name="MaxLimbOffset">The largest distance between the limbs of the ragdoll and the skeleton at the end, in metres.</param>
/// <param name="HealthLost">The health lost while getting up.</param>
public readonly record struct GetUpResult(float MaxLimbJump, float MaxLimbOffset, float HealthLost);

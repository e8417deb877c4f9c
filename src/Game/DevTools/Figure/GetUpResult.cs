namespace Mirevale.DevTools.Figure;

/// <summary>How a ragdoll came back into its animation.</summary>
/// <param name="MaxLimbJump">How many metres a limb moved at most between two pictures.</param>
/// <param name="MaxLimbOffset">How many metres a limb is off its skeleton at the end.</param>
/// <param name="HealthLost">On the way.</param>
public readonly record struct GetUpResult(float MaxLimbJump, float MaxLimbOffset, float HealthLost);

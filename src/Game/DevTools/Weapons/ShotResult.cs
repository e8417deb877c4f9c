namespace Mirevale.DevTools.Weapons;

/// <summary>The effect of a shot on an enemy.</summary>
/// <param name="Damage">The health lost to the shot, regardless of which limb was hit. Doesn't include damage from falling.</param>
/// <param name="PushSpeed">How fast the enemy was pushed away, in m/s.</param>
readonly record struct ShotResult(float Damage, float PushSpeed);

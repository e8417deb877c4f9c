namespace Mirevale.DevTools.Weapons;

/// <summary>What a shot did to an enemy.</summary>
/// <param name="Damage">Of his health, as if every limb counted the same, and without what falls cost him.</param>
/// <param name="PushSpeed">How fast he moved away, in metres a second.</param>
readonly record struct ShotResult(float Damage, float PushSpeed);

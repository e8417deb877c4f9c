namespace Mirevale.Equipment.Weapons.RayCasters;

/// <summary>One shot.</summary>
/// <param name="Direction">Of length 1.</param>
/// <param name="OnHit">Told of everything on the way until it answers that the shot ends there.</param>
/// <param name="OnBulletTrailHit">Called when the trail arrives.</param>
public readonly record struct WeaponRaycastArgs(Vector2 Origin, Vector2 Direction, Func<RayHit, bool>? OnHit = null, Action<BulletTrailArgs>? OnBulletTrailHit = null);

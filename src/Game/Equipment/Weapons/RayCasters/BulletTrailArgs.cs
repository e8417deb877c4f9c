namespace Mirevale.Equipment.Weapons.RayCasters;

/// <summary>The way that a trail has flown.</summary>
/// <param name="Hit">What it ended at; null if that was the end of the range.</param>
public readonly record struct BulletTrailArgs(Vector2 Start, Vector2 End, RayHit? Hit);

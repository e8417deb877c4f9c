namespace Mirevale.Equipment.Weapons;

/// <summary>One shot, from the muzzle.</summary>
/// <param name="Direction">Of length 1.</param>
/// <param name="OnHit">For shots that go through figures: told of everything on the way until it answers that the shot ends there.</param>
public readonly record struct RaycastArgs(Vector2 Direction, float Distance, Func<RayHit, bool>? OnHit = null);

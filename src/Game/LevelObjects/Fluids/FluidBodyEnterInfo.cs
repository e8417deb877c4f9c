namespace Mirevale.LevelObjects.Fluids;

/// <summary>Who has just come in, and where he hit the surface.</summary>
/// <param name="velocity">With which the surface was pushed.</param>
/// <param name="maxSide">The larger of his width and height.</param>
public readonly record struct FluidBodyEnterInfo(Collider collider, Body rb, Vector2 point, Vector2 velocity, float maxSide);

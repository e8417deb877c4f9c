namespace Mirevale.LevelObjects.Fluids;

/// <summary>A body that has just fallen into a fluid, and where it hit the surface.</summary>
/// <param name="velocity">The velocity passed on to the surface.</param>
/// <param name="maxSide">The larger of the collider's width and height, in metres.</param>
public readonly record struct FluidBodyEnterInfo(Collider collider, Body rb, Vector2 point, Vector2 velocity, float maxSide);

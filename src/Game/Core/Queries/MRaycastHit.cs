namespace Korvo.Physics;

/// <param name="Distance">The distance from the start of the ray, or from the centre of the circle.</param>
/// <param name="Point">Where the ray hits the body, or the body's point closest to the circle's centre.</param>
public readonly record struct MRaycastHit(IMBody Body, float Distance, Vector2 Point);

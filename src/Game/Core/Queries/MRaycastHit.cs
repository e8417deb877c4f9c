namespace Korvo.Physics;

/// <param name="Distance">From the start of the ray, or from the centre of the circle.</param>
/// <param name="Point">Where the ray hits the body, or the body's point closest to the centre of the circle.</param>
public readonly record struct MRaycastHit(IMBody Body, float Distance, Vector2 Point);

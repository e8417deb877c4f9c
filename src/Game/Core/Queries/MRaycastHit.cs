namespace Korvo.Physics;

/// <param name="Distance">Along the ray, or as the shape measures it from the circle's middle.</param>
/// <param name="Point">On the ray, or the shape's nearest.</param>
public readonly record struct MRaycastHit(IMBody Body, float Distance, Vector2 Point);

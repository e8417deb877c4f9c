namespace Korvo.Physics;

public sealed class MPointCollider : IMCollider
{
    const float DirectionTolerance = 1e-6f;

    public Vector2 Center;

    /// <summary>Returns whether a ray goes exactly through the point.</summary>
    public bool IntersectRay(Vector2 origin, Vector2 direction, out float distance)
    {
        Vector2 toCenter = Center - origin;
        distance = MathF.Abs(Vector2.Dot(direction, Geometry.Normalize(toCenter)) - 1) > DirectionTolerance ? -1 : Vector2.Dot(direction, toCenter);
        return distance >= 0;
    }

    public bool InsideSphere(Vector2 origin, float radius, out float distance, out Vector2 closestPoint)
    {
        closestPoint = Center;
        distance = Vector2.Distance(origin, Center);
        return distance <= radius;
    }
}

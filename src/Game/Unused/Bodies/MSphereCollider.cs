namespace Korvo.Physics;

public class MSphereCollider : IMCollider
{
    public float Radius;
    public Vector2 Center;

    /// <summary>Returns whether the ray's line hits the circle. The distance is negative if the circle is behind the ray's origin or contains it.</summary>
    public bool IntersectRay(Vector2 origin, Vector2 direction, out float distance)
    {
        Vector2 offset = origin - Center;
        float a = Vector2.Dot(direction, direction), b = 2 * Vector2.Dot(offset, direction), c = Vector2.Dot(offset, offset) - Radius * Radius, discriminant = b * b - 4 * a * c;
        distance = discriminant < 0 ? -1 : (-b - MathF.Sqrt(discriminant)) / (2 * a);
        return discriminant >= 0;
    }

    /// <summary>Returns whether another circle overlaps this one. Only checks the other circle's nearest point, so the result is wrong if this circle is deep inside the other.</summary>
    public bool InsideSphere(Vector2 origin, float radius, out float distance, out Vector2 closestPoint)
    {
        closestPoint = origin + Geometry.Normalize(Center - origin) * radius;
        distance = Vector2.Distance(Center, closestPoint);
        return distance <= Radius;
    }
}

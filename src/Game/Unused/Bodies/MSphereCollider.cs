namespace Korvo.Physics;

public class MSphereCollider : IMCollider
{
    public float Radius;
    public Vector2 Center;

    /// <summary>The distance is negative for one that lies behind the ray, or around its origin.</summary>
    public bool IntersectRay(Vector2 origin, Vector2 direction, out float distance)
    {
        Vector2 way = origin - Center;
        float a = Vector2.Dot(direction, direction), b = 2 * Vector2.Dot(way, direction), c = Vector2.Dot(way, way) - Radius * Radius, root = b * b - 4 * a * c;
        distance = root < 0 ? -1 : (-b - MathF.Sqrt(root)) / (2 * a);
        return root >= 0;
    }

    /// <summary>Asks the rim of the circle that faces it: a small one deep inside isn't found.</summary>
    public bool InsideSphere(Vector2 origin, float radius, out float distance, out Vector2 closestPoint)
    {
        closestPoint = origin + Geometry.Normalize(Center - origin) * radius;
        distance = Vector2.Distance(Center, closestPoint);
        return distance <= Radius;
    }
}

namespace Korvo.Physics;

public class MBoundsCollider : IMCollider
{
    public Box Bounds;

    /// <summary>Returns whether a ray hits the box. The distance is 0 if the ray starts inside.</summary>
    public bool IntersectRay(Vector2 origin, Vector2 direction, out float distance)
    {
        (float entryX, float exitX) = IntersectSlab(origin.X, direction.X, Bounds.Low.X, Bounds.High.X);
        (float entryY, float exitY) = IntersectSlab(origin.Y, direction.Y, Bounds.Low.Y, Bounds.High.Y);
        distance = MathF.Max(0, MathF.Max(entryX, entryY));
        return distance <= MathF.Min(exitX, exitY);
    }

    public bool InsideSphere(Vector2 origin, float radius, out float distance, out Vector2 closestPoint)
    {
        closestPoint = Vector2.Clamp(origin, Bounds.Low, Bounds.High);
        distance = Vector2.Distance(origin, closestPoint);
        return distance <= radius;
    }

    /// <summary>Returns the distances at which a ray enters and leaves the space between two limits on one axis.</summary>
    static (float From, float To) IntersectSlab(float origin, float direction, float low, float high)
    {
        if (direction == 0)
            return origin >= low && origin <= high ? (float.NegativeInfinity, float.PositiveInfinity) : (float.PositiveInfinity, float.NegativeInfinity);
        float a = (low - origin) / direction, b = (high - origin) / direction;
        return (MathF.Min(a, b), MathF.Max(a, b));
    }
}

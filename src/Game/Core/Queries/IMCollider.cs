namespace Korvo.Physics;

/// <summary>The shape of a body in <see cref="MPhysics"/>.</summary>
public interface IMCollider
{
    bool IntersectRay(Vector2 origin, Vector2 direction, out float distance);

    /// <summary>Returns whether the shape overlaps a circle, and finds its point closest to the circle's centre.</summary>
    bool InsideSphere(Vector2 origin, float radius, out float distance, out Vector2 closestPoint);
}

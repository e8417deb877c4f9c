namespace Korvo.Physics;

/// <summary>A shape in the world.</summary>
public interface IMCollider
{
    bool IntersectRay(Vector2 origin, Vector2 direction, out float distance);

    /// <summary>Whether it lies in a circle, and where it is nearest to the middle.</summary>
    bool InsideSphere(Vector2 origin, float radius, out float distance, out Vector2 closestPoint);
}

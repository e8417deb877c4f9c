using System.Numerics;

namespace Engine;

/// <summary>The first point where a ray hits a collider. The normal points away from the collider.</summary>
public readonly record struct RayHit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance)
{
    public Body? Body => Collider.Body;
}

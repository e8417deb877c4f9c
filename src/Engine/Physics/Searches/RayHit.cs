using System.Numerics;

namespace Engine;

/// <summary>What a ray met first, and where. The normal points out of it.</summary>
public readonly record struct RayHit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance)
{
    public Body? Body => Collider.Body;
}

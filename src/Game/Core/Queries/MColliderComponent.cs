namespace Korvo.Physics;

/// <summary>A shape that can be placed in a level.</summary>
public class MColliderComponent : Component
{
    public virtual IMCollider? Collider => null;
}

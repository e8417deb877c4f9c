namespace Korvo.Physics;

/// <summary>A shape that a level places.</summary>
public class MColliderComponent : Component
{
    public virtual IMCollider? Collider => null;
}

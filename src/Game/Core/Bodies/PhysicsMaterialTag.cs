namespace Mirevale.Core.Bodies;

/// <summary>Knows how an object's colliders slide and bounce by themselves, while something that they touch has changed it.</summary>
public class PhysicsMaterialTag : Component
{
    public readonly Dictionary<Collider, Surface> OriginalPhysicsMaterial = [];
}

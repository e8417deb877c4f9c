namespace Mirevale.Core.Bodies;

/// <summary>Stores the original surfaces of colliders while a <see cref="PhysicsMaterialOverrider"/> overrides them.</summary>
public class PhysicsMaterialTag : Component
{
    public readonly Dictionary<Collider, Surface> OriginalPhysicsMaterial = [];
}

namespace Mirevale.Core.Bodies;

/// <summary>Remembers the original friction and bounciness of colliders while a <see cref="PhysicsMaterialOverrider"/> has changed them.</summary>
public class PhysicsMaterialTag : Component
{
    public readonly Dictionary<Collider, Surface> OriginalPhysicsMaterial = [];
}

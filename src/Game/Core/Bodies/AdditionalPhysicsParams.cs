namespace Mirevale.Core.Bodies;

/// <summary>Sets an object's density in fluids, which otherwise use a default.</summary>
public class AdditionalPhysicsParams : Component
{
    public float Density;   // kg/m³
}

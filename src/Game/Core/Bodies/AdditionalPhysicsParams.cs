namespace Mirevale.Core.Bodies;

/// <summary>Overrides the density used to calculate an object's buoyancy.</summary>
public class AdditionalPhysicsParams : Component
{
    public float Density;   // kg/m³
}

namespace Mirevale.Core.Bodies;

/// <summary>How dense a thing is, for fluids, which take it for wood otherwise.</summary>
public class AdditionalPhysicsParams : Component
{
    /// <summary>In kilograms a cubic metre.</summary>
    public float Density;
}

namespace Engine;

/// <summary>Pulls a slide towards its target. The stiffness is in N/m, the damper in N·s/m.</summary>
public readonly record struct SlideDrive(float Stiffness, float Damper, float MaxForce = float.PositiveInfinity)
{
    public SlideDrive() : this(0, 0) { }
}

namespace Engine;

/// <summary>Draws a slide towards its target: newtons for each metre, for each metre per second, and at most.</summary>
public readonly record struct SlideDrive(float Stiffness, float Damper, float MaxForce = float.PositiveInfinity)
{
    public SlideDrive() : this(0, 0) { }
}

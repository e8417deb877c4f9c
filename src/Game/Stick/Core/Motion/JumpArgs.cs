namespace Mirevale.Stick.Core.Motion;

/// <summary>A jump from a stage or ladder. Angles are in degrees.</summary>
public record JumpArgs
{
    public float jumpAngle;
    public float jumpForceModifier = 1;
    public float stageRotation;

    /// <summary>Whether <see cref="jumpAngle"/> is in world space, rather than relative to the stage.</summary>
    public bool angleIsGlobal;
}

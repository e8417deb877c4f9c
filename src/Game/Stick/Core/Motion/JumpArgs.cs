namespace Mirevale.Stick.Core.Motion;

/// <summary>A jump from a stage or ladder. Angles are in degrees.</summary>
public record JumpArgs
{
    public float jumpAngle;
    public float jumpForceModifier = 1;
    public float stageRotation;

    /// <summary>Whether the angle is independent of the stage's rotation.</summary>
    public bool angleIsGlobal;
}

namespace Mirevale.Stick.Core.Motion;

/// <summary>A jump from standing or from a ladder. Angles in degrees.</summary>
public record JumpArgs
{
    public float jumpAngle;
    public float jumpForceModifier = 1;
    public float stageRotation;

    /// <summary>The angle doesn't turn with the stage.</summary>
    public bool angleIsGlobal;
}

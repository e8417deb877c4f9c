namespace Mirevale.Stick.Core.Motion;

/// <summary>A jump at the end of a run.</summary>
public record RunJumpArgs
{
    public float jumpAngle;   // degrees, in world space
    public float speedPercent;
}

namespace Mirevale.Stick.Core.Motion;

/// <summary>A jump out of a run.</summary>
public record RunJumpArgs
{
    /// <summary>In degrees, in the world.</summary>
    public float jumpAngle;
    public float speedPercent;
}

namespace Mirevale.Stick.Core.Build;

/// <summary>What a ragdoll does by itself in every step.</summary>
public record struct SPControllerSettings
{
    /// <summary>It follows the skeleton's pose.</summary>
    public bool useActiveAnimation;

    /// <summary>Its hands take hold of what they reach.</summary>
    public bool useAutoGrab;
    public bool useTorqueControll;

    /// <summary>It keeps its trunk upright.</summary>
    public bool useStabilization;
}

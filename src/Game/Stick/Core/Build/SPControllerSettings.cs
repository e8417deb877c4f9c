namespace Mirevale.Stick.Core.Build;

/// <summary>The automatic behaviours of a ragdoll, applied in each physics step.</summary>
public record struct SPControllerSettings
{
    public bool useActiveAnimation;   // follow the skeleton's pose
    public bool useAutoGrab;   // grab anything within reach
    public bool useTorqueControll;
    public bool useStabilization;   // keep the torso upright
}

namespace Mirevale.Stick.Core.Build;

/// <summary>What a ragdoll does automatically in each physics step.</summary>
public record struct SPControllerSettings
{
    public bool useActiveAnimation;   // follow the skeleton's pose
    public bool useAutoGrab;   // grab anything within reach
    public bool useTorqueControll;
    public bool useStabilization;   // keep the torso upright
}

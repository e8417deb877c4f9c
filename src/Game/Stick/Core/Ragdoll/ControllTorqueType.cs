namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Where the figure is while the player rotates it, which determines the torque.</summary>
public enum ControllTorqueType
{
    air = 0,
    ground = 1,
    hanging = 2,
}

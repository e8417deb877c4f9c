namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Where the figure is while the player rotates it. Each case has its own strength.</summary>
public enum ControllTorqueType
{
    air = 0,
    ground = 1,
    hanging = 2,
}

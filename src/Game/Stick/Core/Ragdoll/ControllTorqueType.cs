namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Where a figure turns itself.</summary>
public enum ControllTorqueType
{
    air = 0,
    ground = 1,
    hanging = 2,
}

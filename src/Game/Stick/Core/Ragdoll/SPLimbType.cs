namespace Mirevale.Stick.Core.Ragdoll;

public enum SPLimbType
{
    root = 0,   // not attached to another limb
    child = 1,
}

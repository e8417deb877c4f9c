namespace Mirevale.Stick.Core.Ragdoll;

public enum SPLimbType
{
    /// <summary>Hangs on no other limb.</summary>
    root = 0,
    child = 1,
}

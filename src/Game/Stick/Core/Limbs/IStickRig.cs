namespace Mirevale.Stick.Core.Limbs;

/// <summary>A figure whose pose others can copy, limb by limb.</summary>
public interface IStickRig
{
    IStickRigLimb? GetLimb(string id);
}

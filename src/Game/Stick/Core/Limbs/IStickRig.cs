namespace Mirevale.Stick.Core.Limbs;

/// <summary>A figure whose pose can be copied to another figure, limb by limb.</summary>
public interface IStickRig
{
    IStickRigLimb? GetLimb(string id);
}

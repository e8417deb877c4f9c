namespace Mirevale.Stick.Core.Limbs;

/// <summary>A figure that another one can follow limb by limb.</summary>
public interface IStickRig
{
    IStickRigLimb? GetLimb(string id);
}

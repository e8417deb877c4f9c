namespace Mirevale.Stick.Core.Limbs;

public interface IStickRigLimb
{
    string Id { get; }
    SceneObject Root { get; }
}

namespace Mirevale.Stick.Core;

public interface IStickRigLimb
{
    string Id { get; }
    SceneObject Root { get; }
}

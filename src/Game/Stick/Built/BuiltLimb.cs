using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.Stick.Built;

public abstract class BuiltLimb : Component, IStickRigLimb
{
    public StickLimbDescription Description;

    public string Id => Description.Id;
    public SceneObject Root => Object;
}

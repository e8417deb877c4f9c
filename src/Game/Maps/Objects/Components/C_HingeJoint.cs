namespace Mirevale.Maps.Objects.Components;

public class C_HingeJoint : MapObjectComponent
{
    public override MapObjectComponentType ComponentType => MapObjectComponentType.HingeJoint;
}

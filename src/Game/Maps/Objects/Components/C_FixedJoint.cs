namespace Mirevale.Maps.Objects.Components;

public class C_FixedJoint : MapObjectComponent
{
    public override MapObjectComponentType ComponentType => MapObjectComponentType.FixedJoint;
}

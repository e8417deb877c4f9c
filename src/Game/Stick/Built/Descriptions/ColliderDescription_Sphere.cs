namespace Mirevale.Stick.Built.Descriptions;

public class ColliderDescription_Sphere : ColliderDescription
{
    public float Radius;

    public override Shape Shape => Shape.Circle(Radius, Center);

    protected override void Read(TagCompound tag)
    {
        base.Read(tag);
        Radius = tag.GetFloat("Radius", 1);
    }
}

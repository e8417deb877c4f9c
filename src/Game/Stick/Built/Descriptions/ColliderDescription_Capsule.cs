namespace Mirevale.Stick.Built.Descriptions;

public class ColliderDescription_Capsule : ColliderDescription
{
    public float Radius;

    /// <summary>With both of its ends.</summary>
    public float Height;

    /// <summary>Its long axis: "X", "Y", or "Z", which is seen from its end.</summary>
    public string Direction = "X";

    public override Shape Shape => Direction switch
    {
        "X" => Shape.Capsule(Radius, Height, Center, Rotation + 90),
        "Y" => Shape.Capsule(Radius, Height, Center, Rotation),
        _ => Shape.Circle(Radius, Center),
    };

    protected override void Read(TagCompound tag)
    {
        base.Read(tag);
        Radius = tag.GetFloat("Radius", 1);
        Height = tag.GetFloat("Height", 3);
        Direction = tag.GetString("Axis", "X");
    }
}

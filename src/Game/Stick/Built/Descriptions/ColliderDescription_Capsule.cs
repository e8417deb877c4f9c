namespace Mirevale.Stick.Built.Descriptions;

public class ColliderDescription_Capsule : ColliderDescription
{
    public float Radius;
    public float Height;   // including the rounded ends

    /// <summary>The long axis: "X", "Y" or "Z". A capsule along Z looks like a circle.</summary>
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

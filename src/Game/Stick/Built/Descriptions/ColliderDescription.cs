namespace Mirevale.Stick.Built.Descriptions;

/// <summary>An additional collider for a limb, in the limb's local space.</summary>
public abstract class ColliderDescription
{
    public Vector2 Center;
    public float Rotation;   // degrees

    public abstract Shape Shape { get; }

    /// <summary>Reads a collider, or returns null if its type is unknown.</summary>
    public static ColliderDescription? From(TagCompound tag)
    {
        ColliderDescription? collider = tag.GetString("Type") switch
        {
            "Sphere" => new ColliderDescription_Sphere(),
            "Capsule" => new ColliderDescription_Capsule(),
            _ => null,
        };
        collider?.Read(tag);
        return collider;
    }

    protected virtual void Read(TagCompound tag)
    {
        Center = tag.GetVector2("Center");
        Rotation = tag.GetFloat("Rotation");
    }
}

namespace Mirevale.Stick.Built.Descriptions;

/// <summary>A further collider of a limb, in the limb's frame.</summary>
public abstract class ColliderDescription
{
    public Vector2 Center;

    /// <summary>In degrees.</summary>
    public float Rotation;

    public abstract Shape Shape { get; }

    /// <summary>Null for a kind that there isn't.</summary>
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

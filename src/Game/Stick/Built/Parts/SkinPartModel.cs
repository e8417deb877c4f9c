namespace Mirevale.Stick.Built.Parts;

/// <summary>A shape or particle emitter on a limb, in the limb's local space.</summary>
public abstract class SkinPartModel : ITagSerializable
{
    public int Layer;   // higher layers are in front
    public Vector2 Position;
    public float Rotation;   // degrees
    public Vector2 Scale;

    public abstract EPartType PartType { get; }

    /// <summary>Reads a part, or returns null if its type is unknown.</summary>
    public static SkinPartModel? From(TagCompound tag)
    {
        SkinPartModel? part = ReadEnum<EPartType>(tag, "PartType") switch
        {
            EPartType.Particle => new SkinParticle(),
            EPartType.Shape => SkinShape.Create(ReadEnum<EShapeType>(tag, "ShapeType")),
            _ => null,
        };
        part?.Read(tag);
        return part;
    }

    public virtual void Read(TagCompound tag)
    {
        Layer = tag.GetInt("Layer");
        Position = tag.GetVector2("Position");
        Rotation = tag.GetFloat("Rotation");
        Scale = tag.GetVector2("Scale", Vector2.One);
    }

    public virtual void Write(TagCompound tag)
    {
        tag.SetString("PartType", $"{PartType}");
        tag.SetInt("Layer", Layer);
        tag.SetFloat("Rotation", Rotation);
        tag.SetVector2("Position", Position);
        tag.SetVector2("Scale", Scale);
    }

    /// <summary>Reads an enum value by name or number, or returns the default if it is invalid.</summary>
    static T ReadEnum<T>(TagCompound tag, string key) where T : struct, Enum => Enum.TryParse(tag.GetString(key), out T kind) ? kind : default;
}

namespace Mirevale.Stick.Built.Parts;

/// <summary>A shape or an emitter that dresses a limb, placed in the limb's own frame.</summary>
public abstract class SkinPartModel : ITagSerializable
{
    /// <summary>Higher ones lie in front.</summary>
    public int Layer;
    public Vector2 Position;

    /// <summary>In degrees.</summary>
    public float Rotation;
    public Vector2 Scale;

    public abstract EPartType PartType { get; }

    /// <summary>Null for a kind that there isn't.</summary>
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

    /// <summary>By name or number.</summary>
    static T ReadEnum<T>(TagCompound tag, string key) where T : struct, Enum => Enum.TryParse(tag.GetString(key), out T kind) ? kind : default;
}

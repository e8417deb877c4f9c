using Mirevale.Stick.Built.Parts;

namespace Mirevale.Stick.Built.Descriptions;

/// <summary>A limb. Its bone lies along its own x, from the joint to the tip.</summary>
public class StickLimbDescription
{
    public string Id = "";
    public float Length;

    /// <summary>In degrees, from the parent.</summary>
    public float DefaultRotation;

    /// <summary>Blank for one that hangs from nothing.</summary>
    public string Parent = "";

    /// <summary>Whom its joint holds, if that isn't the parent.</summary>
    public string Connected = "";

    /// <summary>Of its joint, in the parent's frame.</summary>
    public Vector2 Anchor;

    /// <summary>Of the capsule around its bone.</summary>
    public float Thickness;
    public float Mass;
    public bool DefaultCollider = true;
    public List<ColliderDescription> Colliders = [];

    /// <summary>Of its joint's angle, lower and upper. It turns freely without them.</summary>
    public Vector2? Limits;
    public List<SkinPartModel> Parts = [];

    public void Read(TagCompound tag)
    {
        Id = tag.GetString("Id");
        Parent = tag.GetString("Parent");
        DefaultRotation = tag.GetFloat("DefaultRotation");
        Length = tag.GetFloat("Length");
        Anchor = tag.GetVector2("Anchor");
        Connected = tag.GetString("Connected");
        Thickness = tag.GetFloat("Thickness", 0.13f);
        Mass = tag.GetFloat("Mass", 1);
        DefaultCollider = tag.GetBool("DefaultCollider", true);
        Limits = tag.HasKey("Limits") ? tag.GetVector2("Limits") : null;
        Colliders = [.. tag.GetCompounds("Colliders").Select(ColliderDescription.From).OfType<ColliderDescription>()];
        Parts = [.. tag.GetCompounds("Parts").Select(static part => SkinPartModel.From(part) ??
            throw new FormatException($"There is no part '{part.GetString("PartType")}' with the shape '{part.GetString("ShapeType")}'."))];
    }
}

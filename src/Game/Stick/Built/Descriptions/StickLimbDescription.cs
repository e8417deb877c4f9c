using Mirevale.Stick.Built.Parts;

namespace Mirevale.Stick.Built.Descriptions;

/// <summary>Describes a limb. Its bone runs along the local x axis, from the joint to the tip.</summary>
public class StickLimbDescription
{
    public string Id = "";
    public float Length;
    public float DefaultRotation;   // degrees, relative to the parent
    public string Parent = "";   // empty if there is none

    /// <summary>The limb the joint connects to, if it isn't the parent.</summary>
    public string Connected = "";

    /// <summary>The joint's position in the parent's local space.</summary>
    public Vector2 Anchor;

    /// <summary>The radius of the default collider, a capsule around the bone.</summary>
    public float Thickness;
    public float Mass;
    public bool DefaultCollider = true;
    public List<ColliderDescription> Colliders = [];

    /// <summary>The joint's minimum and maximum angle, in degrees. If null, the joint turns freely.</summary>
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

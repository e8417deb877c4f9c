using Mirevale.Stick.Built.Parts;

namespace Mirevale.Unused;

/// <summary>The parts of a modular skin that belong to one limb.</summary>
public class SkinLimb : ITagSerializable
{
    public string LimbId = "";
    public List<SkinPartModel> Parts = [];

    /// <summary>Reads the limb, skipping parts of unknown types.</summary>
    public void Read(TagCompound tag)
    {
        LimbId = tag.GetString("Id", "none");
        Parts = [.. tag.GetCompounds("Parts").Select(SkinPartModel.From).OfType<SkinPartModel>()];
    }

    public void Write(TagCompound tag)
    {
        tag.SetString("Id", LimbId);
        tag.SetCompounds("Parts", Parts);
    }
}

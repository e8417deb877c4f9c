using Mirevale.Stick.Built.Parts;

namespace Mirevale.Unused;

/// <summary>What one limb wears of a skin made of parts.</summary>
public class SkinLimb : ITagSerializable
{
    public string LimbId = "";
    public List<SkinPartModel> Parts = [];

    /// <summary>Parts of a kind that there isn't are left out.</summary>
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

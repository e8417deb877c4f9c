namespace Mirevale.Unused;

/// <summary>A modular skin made of shapes and emitters, for figures of any build.</summary>
public class SkinModel : ITagSerializable
{
    public List<SkinLimb> Limbs = [];

    /// <summary>Reads limbs and adds them to the existing ones.</summary>
    public void Read(TagCompound tag)
    {
        foreach (TagCompound limb in tag.GetCompounds("LimbsList"))
        {
            Limbs.Add(new());
            Limbs[^1].Read(limb);
        }
    }

    public void Write(TagCompound tag) => tag.SetCompounds("LimbsList", Limbs);
}

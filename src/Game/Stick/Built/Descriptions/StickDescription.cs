using Newtonsoft.Json.Linq;

namespace Mirevale.Stick.Built.Descriptions;

/// <summary>Describes a figure limb by limb, so it can be built at runtime.</summary>
public class StickDescription
{
    const string Folder = "Stick/Descriptions";

    public string PhysicsLayer = "";

    /// <summary>The figure's limbs. Parents come before their children.</summary>
    public List<StickLimbDescription> Limbs = [];

    public static IEnumerable<string> Paths => Assets.Paths<TextAsset>(Folder);

    /// <summary>Reads a description in the format of <see cref="NbtJson"/>. If it is invalid, returns null and an error that names the file and the limb.</summary>
    public static StickDescription? Read(TextAsset file, out string error)
    {
        error = "";
        try
        {
            TagCompound tag = NbtJson.Parse(file.Text);
            int valueCount = JObject.Parse(file.Text).Descendants().Count(static token => token is not JProperty), readCount = tag.GetKeyCountIterative() - 1;
            if (readCount < valueCount)
                throw new FormatException($"Only {readCount} of {valueCount} values can be read. Strings need 'quotes', and there can be no more than {NbtJson.MaxValues} values.");
            var description = new StickDescription();
            description.Read(tag);
            return description;
        }
        catch (Exception e)
        {
            error = $"{file.Name}: {e.Message}";
            return null;
        }
    }

    void Read(TagCompound tag)
    {
        PhysicsLayer = tag.GetString("PhysicsLayer");
        foreach (TagCompound limb in tag.GetCompounds("Limbs"))
        {
            var limbDescription = new StickLimbDescription();
            try
            {
                limbDescription.Read(limb);
                RequireLimb(limbDescription.Parent);
                RequireLimb(limbDescription.Connected);
            }
            catch (Exception e)
            {
                throw new FormatException($"Limb '{limbDescription.Id}': {e.Message}", e);
            }
            Limbs.Add(limbDescription);
        }
        if (Limbs.Count == 0)
            throw new FormatException("There are no limbs.");
    }

    void RequireLimb(string id)
    {
        if (!string.IsNullOrWhiteSpace(id) && !Limbs.Exists(limb => limb.Id == id))
            throw new FormatException($"Limb '{id}' must be defined first.");
    }
}

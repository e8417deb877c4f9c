using Newtonsoft.Json.Linq;

namespace Mirevale.Stick.Built.Descriptions;

/// <summary>Says how to build a figure from nothing.</summary>
public class StickDescription
{
    const string Folder = "Stick/Descriptions";

    public string PhysicsLayer = "";

    /// <summary>Parents come before those who hang from them.</summary>
    public List<StickLimbDescription> Limbs = [];

    public static IEnumerable<string> Paths => Assets.Paths<TextAsset>(Folder);

    /// <summary>From a text in the dialect of NbtJson. Null if there is a mistake, which is told with the names of file and limb.</summary>
    public static StickDescription? Read(TextAsset file, out string error)
    {
        error = "";
        try
        {
            TagCompound tag = NbtJson.Parse(file.Text);
            int values = JObject.Parse(file.Text).Descendants().Count(static token => token is not JProperty), read = tag.GetKeyCountIterative() - 1;
            if (read < values)
                throw new FormatException($"Only {read} of {values} values can be read. Texts need 'quotes', and what comes after {NbtJson.MaxValues} values is left out.");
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
            var next = new StickLimbDescription();
            try
            {
                next.Read(limb);
                RequireLimb(next.Parent);
                RequireLimb(next.Connected);
            }
            catch (Exception e)
            {
                throw new FormatException($"Limb '{next.Id}': {e.Message}", e);
            }
            Limbs.Add(next);
        }
        if (Limbs.Count == 0)
            throw new FormatException("It has no limbs.");
    }

    void RequireLimb(string id)
    {
        if (!string.IsNullOrWhiteSpace(id) && !Limbs.Exists(limb => limb.Id == id))
            throw new FormatException($"There is no limb '{id}' before it.");
    }
}

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// What a designer writes down in a .json file. Its first key, "type", names the class; the others fill public fields and settable properties.
/// What "_each.json" says goes for each file of its folder that doesn't say otherwise, with the file's name in place of "*".
/// </summary>
public abstract class DataAsset
{
    /// <summary>The file's name, and with it the id.</summary>
    [JsonIgnore]
    public string Name { get; set; } = "";

    /// <summary>All values are read.</summary>
    protected virtual void OnLoaded() { }

    public override string ToString() => Name;

    internal static DataAsset Read(AssetFile file, string name)
    {
        Type type = DataClasses.Find(file.Type) ?? throw new FormatException($"There is no data asset class '{file.Type}'.");
        JObject values = file.Json;
        values.Remove("type");
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.Name = file.Name;
        Assets.Store(type, file.Path, asset);   // known before it is filled: two assets may name each other
        if (file.Sibling("_each", ".json") is { } each)
            new ValueReader(each.ToString(), context: file.Name).Fill(asset, DefaultsFor(each, file.Name, values));
        new ValueReader(file.ToString()).Fill(asset, values);
        try
        {
            asset.OnLoaded();
        }
        catch (Exception e)
        {
            EngineLog.Error($"{file}: {e}");
        }
        return asset;
    }

    static JObject DefaultsFor(AssetFile each, string name, JObject values)
    {
        try
        {
            JObject defaults = JObject.Parse(each.Text.Replace("*", name));
            foreach (JProperty property in values.Properties())
                defaults.Property(property.Name, StringComparison.OrdinalIgnoreCase)?.Remove();
            return defaults;
        }
        catch (JsonException e)
        {
            throw new FormatException($"{each}: {e.Message}");
        }
    }
}

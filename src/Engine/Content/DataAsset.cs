using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// Data a designer has written in a .json file. The first key, "type", names the class; the others set public fields and properties. "_each.json" holds
/// defaults for all files in its folder, with "*" replaced by the file name.
/// </summary>
public abstract class DataAsset
{
    /// <summary>The file name, which is also the ID.</summary>
    [JsonIgnore]
    public string Name { get; set; } = "";

    /// <summary>Called once all values have been set.</summary>
    protected virtual void OnLoaded() { }

    public override string ToString() => Name;

    internal static DataAsset Read(AssetFile file, string name)
    {
        Type type = DataClasses.Find(file.Type) ?? throw new FormatException($"There is no data asset class '{file.Type}'.");
        JObject values = file.Json;
        values.Remove("type");
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.Name = file.Name;
        Assets.Store(type, file.Path, asset);   // stored before its values are read, because two assets may refer to each other
        if (file.FindSibling("_each", ".json") is { } defaultsFile)
            new ValueReader(defaultsFile.ToString(), context: file.Name).Fill(asset, GetDefaults(defaultsFile, file.Name, values));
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

    static JObject GetDefaults(AssetFile defaultsFile, string name, JObject values)
    {
        try
        {
            JObject defaults = JObject.Parse(defaultsFile.Text.Replace("*", name));
            foreach (JProperty property in values.Properties())
                defaults.Property(property.Name, StringComparison.OrdinalIgnoreCase)?.Remove();
            return defaults;
        }
        catch (JsonException e)
        {
            throw new FormatException($"{defaultsFile}: {e.Message}");
        }
    }
}

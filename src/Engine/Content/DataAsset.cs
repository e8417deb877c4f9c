using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>What a designer writes down in a .json file. Its first key, "type", names the class; the others fill public fields and settable properties.</summary>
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
        Type type = DataClasses.Named(file.Type) ?? throw new FormatException($"There is no data asset class '{file.Type}'.");
        JObject values = file.Json;
        values.Remove("type");
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.Name = file.Name;
        Assets.Keep(type, file.Path, asset);   // known before it is filled: two assets may name each other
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
}

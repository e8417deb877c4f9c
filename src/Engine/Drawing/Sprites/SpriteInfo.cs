using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// What a drawing can't say itself, from the file beside it: { "density": 96, "border": [left, bottom, right, top], "pivot": [x, y] },
/// for single pictures of a sheet also below "pictures": { "id": { … } }.
/// </summary>
sealed class SpriteInfo
{
    /// <summary>Pixels for each metre of a vector drawing.</summary>
    public float Density = 128;
    public float[] Border = [0, 0, 0, 0];

    /// <summary>From the bottom-left corner, in place of the drawing's own.</summary>
    public float[]? Pivot;

    /// <summary>Of all pictures in a file; null where nothing stands beside it.</summary>
    public static JObject? ReadJson(AssetFile file) => file.Sibling(".sprite.json") is { } info ? JObject.Parse(info.Text) : null;

    public static SpriteInfo Of(JObject? all, string picture)
    {
        SpriteInfo info = all?.ToObject<SpriteInfo>() ?? new();
        if (all?["pictures"]?[picture] is JObject own)
            JsonSerializer.CreateDefault().Populate(own.CreateReader(), info);
        return info;
    }
}

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// Optional settings for a drawing, from the file next to it: { "density": 96, "border": [left, bottom, right, top], "pivot": [x, y] }.
/// Individual pictures on a sheet can override them: "pictures": { "id": { … } }.
/// </summary>
sealed class SpriteInfo
{
    /// <summary>Pixels per metre, for vector drawings.</summary>
    public float Density = 128;
    public float[] Border = [0, 0, 0, 0];

    /// <summary>Measured from the bottom-left corner. Overrides the drawing's own pivot.</summary>
    public float[]? Pivot;

    /// <summary>Returns the settings for all pictures in a file, or null if there are none.</summary>
    public static JObject? ReadJson(AssetFile file) => file.Sibling(".sprite.json") is { } info ? JObject.Parse(info.Text) : null;

    public static SpriteInfo Of(JObject? all, string picture)
    {
        SpriteInfo info = all?.ToObject<SpriteInfo>() ?? new();
        if (all?["pictures"]?[picture] is JObject own)
            JsonSerializer.CreateDefault().Populate(own.CreateReader(), info);
        return info;
    }
}

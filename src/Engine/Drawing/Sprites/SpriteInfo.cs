using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// Optional settings for a drawing, from the file next to it: { "density": 96, "border": [left, bottom, right, top], "pivot": [x, y] }. Individual drawings on
/// a sheet can override them: "pictures": { "id": { … } }.
/// </summary>
sealed class SpriteInfo
{
    /// <summary>Pixels per metre, for vector drawings.</summary>
    public float Density = 128;
    public float[] Border = [0, 0, 0, 0];

    /// <summary>The pivot, measured from the bottom-left corner. Overrides the pivot given in the drawing itself.</summary>
    public float[]? Pivot;

    /// <summary>Returns the settings for all drawings in a file, or null if there are none. Sheets without settings of their own use those of the sheet they are based on.</summary>
    public static JObject? ReadJson(AssetFile file, string? baseName = null) =>
        (file.FindSibling(".sprite.json") ?? file.FindSibling(baseName ?? file.Name, ".sprite.json")) is { } info ? JObject.Parse(info.Text) : null;

    public static SpriteInfo Of(JObject? settings, string drawing)
    {
        SpriteInfo info = settings?.ToObject<SpriteInfo>() ?? new();
        if (settings?["pictures"]?[drawing] is JObject overrides)
            JsonSerializer.CreateDefault().Populate(overrides.CreateReader(), info);
        return info;
    }
}

using System.Text.Json;

namespace Tolvar.Shared;

/// <summary>Maps are shipped as texts: "Objects" in the dialect of NbtJson, "Config" with the rules that aren't the usual ones, and in "CameraData" how the editor first shows the map.</summary>
public static class MapBaker
{
    /// <summary>A package as players have it.</summary>
    /// <param name="pictures">The icon, then the screenshots. They are JPEGs.</param>
    public static byte[] Bake(string text, MetaModel meta, params IReadOnlyList<byte[]> pictures)
    {
        using JsonDocument map = JsonDocument.Parse(text);
        TagCompound content = new(), editor = new();
        var things = new TagList(TagType.Compound);
        foreach (JsonElement thing in map.RootElement.GetProperty("Objects").EnumerateArray())
            things.Add(NbtJson.Parse(thing.GetRawText()));   // one by one: of a longer text the dialect knows only the beginning
        content.SetTag("Objects", things);
        content.SetInt("FormatVersion", 1);
        if (map.RootElement.TryGetProperty("CameraData", out JsonElement view))
            editor.SetTag("CameraData", NbtJson.Parse(view.GetRawText()));
        var rules = new ConfigModel();
        if (map.RootElement.TryGetProperty("Config", out JsonElement changes))
            MapFiles.Read(JsonSerializer.SerializeToUtf8Bytes(changes), rules);
        return MapPackage.Pack(
        [
            new(MapFiles.Meta, MapFiles.Write(meta)),
            new(MapFiles.Config, MapFiles.Write(rules)),
            new(MapFiles.Content, TagUtils.ToBytes(content, compress: false)),
            new(MapFiles.Editor, TagUtils.ToBytes(editor, compress: false)),
            new(MapFiles.Icon, pictures.FirstOrDefault([])),
            .. Enumerable.Range(0, GameCommon.MaxScreenshotsPerMap).Select(i => KeyValuePair.Create(MapFiles.Screenshot(i), pictures.ElementAtOrDefault(i + 1) ?? [])),
        ]);
    }
}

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
        var objects = new TagList(TagType.Compound);
        foreach (JsonElement item in map.RootElement.GetProperty("Objects").EnumerateArray())
            objects.Add(NbtJson.Parse(item.GetRawText()));   // one by one: of a longer text the dialect knows only the beginning
        content.SetTag("Objects", objects);
        content.SetInt("FormatVersion", 1);
        if (map.RootElement.TryGetProperty("CameraData", out JsonElement camera))
            editor.SetTag("CameraData", NbtJson.Parse(camera.GetRawText()));
        var config = new ConfigModel();
        if (map.RootElement.TryGetProperty("Config", out JsonElement customized))
            MapFiles.Read(JsonSerializer.SerializeToUtf8Bytes(customized), config);
        return MapPackage.Pack(
        [
            new(MapFiles.Meta, MapFiles.Write(meta)),
            new(MapFiles.Config, MapFiles.Write(config)),
            new(MapFiles.Content, TagUtils.ToBytes(content, compress: false)),
            new(MapFiles.Editor, TagUtils.ToBytes(editor, compress: false)),
            new(MapFiles.Icon, pictures.FirstOrDefault([])),
            .. Enumerable.Range(0, GameCommon.MaxScreenshotsPerMap).Select(i => KeyValuePair.Create(MapFiles.Screenshot(i), pictures.ElementAtOrDefault(i + 1) ?? [])),
        ]);
    }
}

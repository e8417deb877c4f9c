using System.Text.Json;

namespace Tolvar.Shared;

/// <summary>Converts built-in maps from JSON to packages. "Objects" is read by <see cref="NbtJson"/>, "Config" lists changes to the default rules, and "CameraData" is the editor's initial view.</summary>
public static class MapBaker
{
    /// <summary>Creates a package in the same format as players' maps.</summary>
    /// <param name="pictures">The icon, then the screenshots, all as JPEG.</param>
    public static byte[] CreatePackage(string text, MetaModel meta, params IReadOnlyList<byte[]> pictures)
    {
        using JsonDocument map = JsonDocument.Parse(text);
        TagCompound content = new(), editor = new();
        var objects = new TagList(TagType.Compound);
        foreach (JsonElement item in map.RootElement.GetProperty("Objects").EnumerateArray())
            objects.Add(NbtJson.Parse(item.GetRawText()));   // one at a time, because NbtJson stops after MaxValues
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
            .. Enumerable.Range(0, GameCommon.MaxScreenshotsPerMap).Select(i => KeyValuePair.Create(MapFiles.GetScreenshotName(i), pictures.ElementAtOrDefault(i + 1) ?? [])),
        ]);
    }
}

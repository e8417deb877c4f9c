using System.Text.Json;

namespace Mirevale.Maps.Storage;

/// <summary>The maps to begin with. Each is shipped as a text, the content of a map in the dialect of NbtJson and how the editor first shows it, and a picture of the same name.</summary>
static class MapTemplates
{
    const string Folder = "MapTemplates";

    /// <summary>A package of each.</summary>
    public static IEnumerable<byte[]> BakeAll() => Assets.All<TextAsset>(Folder).Select(static template => Bake($"{Folder}/{template.Name}"));

    public static byte[] Bake(string path)
    {
        TextAsset template = Assets.Get<TextAsset>(path)!;
        var map = new MapController(new(Utils.GuidFromSeed(path)) { Meta = { Name = template.Name } }, "");
        using JsonDocument text = JsonDocument.Parse(template.Text);
        var things = new TagList(TagType.Compound);
        foreach (JsonElement thing in text.RootElement.GetProperty("Objects").EnumerateArray())
            things.Add(NbtJson.Parse(thing.GetRawText()));   // one by one: of a longer text the dialect knows only the beginning
        map.Model.Content.SetTag("Objects", things);
        map.Model.Content.SetInt("FormatVersion", 1);
        if (text.RootElement.TryGetProperty("CameraData", out JsonElement view))
            map.Model.Editor.SetTag("CameraData", NbtJson.Parse(view.GetRawText()));
        if (Assets.Has<Texture>(path))
            map.SetIcon(Assets.Get<Texture>(path)!);
        return MapPackage.Pack(map.ToFiles());
    }
}

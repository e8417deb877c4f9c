namespace Mirevale.Maps.Storage;

/// <summary>The maps to begin with. Each is shipped as a text and a picture of the same name.</summary>
static class MapTemplates
{
    const string Folder = "MapTemplates";

    /// <summary>A package of each.</summary>
    public static IEnumerable<byte[]> BakeAll() => Assets.All<TextAsset>(Folder).Select(static template => Bake($"{Folder}/{template.Name}"));

    public static byte[] Bake(string path)
    {
        TextAsset template = Assets.Get<TextAsset>(path)!;
        MetaModel meta = new MapModel(Utils.GuidFromSeed(path)) { Meta = { Name = template.Name } }.Meta;
        return MapBaker.Bake(template.Text, meta, Assets.Has<Texture>(path) ? [Assets.Get<Texture>(path)!.EncodeJpeg(DataStorage_Image.Quality)] : []);
    }
}

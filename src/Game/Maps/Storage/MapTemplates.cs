namespace Mirevale.Maps.Storage;

/// <summary>The maps to begin with. Each is shipped as a text and a picture of the same name.</summary>
static class MapTemplates
{
    const string Folder = "MapTemplates";

    /// <summary>A package of each.</summary>
    public static IEnumerable<byte[]> BakeAll() => Assets.All<TextAsset>(Folder).Select(static template => Bake($"{Folder}/{template.Name}"));

    /// <param name="path">Of one of them, or of a file like those that the server publishes.</param>
    public static byte[] Bake(string path)
    {
        string text = File.Exists(path) ? File.ReadAllText(path) : Assets.Get<TextAsset>(path)?.Text ?? throw new FileNotFoundException($"There is no map '{path}'.");
        MetaModel meta = new MapModel(Utils.GuidFromSeed(path)) { Meta = { Name = Path.GetFileNameWithoutExtension(path) } }.Meta;
        return MapBaker.Bake(text, meta, Assets.Has<Texture>(path) ? [Assets.Get<Texture>(path)!.EncodeJpeg(DataStorage_Image.Quality)] : []);
    }
}

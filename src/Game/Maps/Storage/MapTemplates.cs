namespace Mirevale.Maps.Storage;

/// <summary>The templates for new maps. Each consists of a JSON file and an image with the same name.</summary>
static class MapTemplates
{
    const string Folder = "MapTemplates";

    /// <summary>Creates a package for each template.</summary>
    public static IEnumerable<byte[]> CreatePackages() => Assets.All<TextAsset>(Folder).Select(static template => CreatePackage($"{Folder}/{template.Name}"));

    /// <param name="path">The path of a template or any other map file, e.g. one of the server's.</param>
    public static byte[] CreatePackage(string path)
    {
        string text = File.Exists(path) ? File.ReadAllText(path) : Assets.Get<TextAsset>(path)?.Text ?? throw new FileNotFoundException($"There is no map '{path}'.");
        MetaModel meta = new MapModel(Utils.GuidFromSeed(path)) { Meta = { Name = Path.GetFileNameWithoutExtension(path) } }.Meta;
        return MapBaker.CreatePackage(text, meta, Assets.Has<Texture>(path) ? [Assets.Get<Texture>(path)!.EncodeJpeg(DataStorage_Image.JpegQuality)] : []);
    }
}

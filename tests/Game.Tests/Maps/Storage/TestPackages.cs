using System.IO.Compression;
using System.Text;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.Storage;

/// <summary>Map packages a friend, or an attacker, might send.</summary>
static class TestPackages
{
    public static readonly Guid MapId = Guid.Parse("0a3d1f8e-52b1-4c7e-9d55-6f1f0c8a7b21");

    /// <summary>Creates the files of a valid map with 1,000 objects.</summary>
    public static OrderedDictionary<string, byte[]> CreateFiles(Guid? id = null, string name = "From a friend", bool isImported = false)
    {
        var map = new MapController(new(id ?? MapId) { Meta = { Name = name, IsImported = isImported } }, "");
        var objects = new TagList();
        for (int i = 0; i < 1000; i++)
        {
            var objectData = new TagCompound();
            objectData.SetInt("Type", 31);
            objectData.SetTag("Pos", new TagVector2(i, 0));
            objects.Add(objectData);
        }
        map.Model.Content.SetTag("Objects", objects);
        return map.ToFiles();
    }

    public static byte[] CreatePackage(Guid? id = null, string name = "From a friend") => MapPackage.Pack(CreateFiles(id, name));

    public static byte[] CreatePackageWith(string name, byte[] bytes) => MapPackage.Pack(CreateFiles().Where(file => file.Key != name).Append(new(name, bytes)));

    public static byte[] CreatePackageWith(string name, string text = "evil") => CreatePackageWith(name, Encoding.UTF8.GetBytes(text));

    public static byte[] CreatePackageWithout(string name) => MapPackage.Pack(CreateFiles().Where(file => file.Key != name));

    /// <summary>Creates a package with a single uncompressed file, so its bytes can be found and changed.</summary>
    public static byte[] PackUncompressed(string name, byte[] bytes)
    {
        var package = new MemoryStream();
        using (var zip = new ZipArchive(package, ZipArchiveMode.Create, leaveOpen: true))
        using (Stream entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open())
            entry.Write(bytes);
        return package.ToArray();
    }
}

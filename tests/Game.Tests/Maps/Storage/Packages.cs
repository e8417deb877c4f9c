using System.IO.Compression;
using System.Text;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.Storage;

/// <summary>Packages of maps as a friend, or an enemy, would send them.</summary>
static class Packages
{
    public static readonly Guid Id = Guid.Parse("0a3d1f8e-52b1-4c7e-9d55-6f1f0c8a7b21");

    /// <summary>A usual one, with a thousand things in it.</summary>
    public static OrderedDictionary<string, byte[]> Files(Guid? id = null, string name = "From a friend", bool isImported = false)
    {
        var map = new MapController(new(id ?? Id) { Meta = { Name = name, IsImported = isImported } }, "");
        var things = new TagList();
        for (int i = 0; i < 1000; i++)
        {
            var thing = new TagCompound();
            thing.SetInt("Type", 31);
            thing.SetTag("Pos", new TagVector2(i, 0));
            things.Add(thing);
        }
        map.Model.Content.SetTag("Objects", things);
        return map.ToFiles();
    }

    public static byte[] Map(Guid? id = null, string name = "From a friend") => MapPackage.Pack(Files(id, name));

    public static byte[] With(string name, byte[] bytes) => MapPackage.Pack(Files().Where(file => file.Key != name).Append(new(name, bytes)));

    public static byte[] With(string name, string text = "evil") => With(name, Encoding.UTF8.GetBytes(text));

    public static byte[] Without(string name) => MapPackage.Pack(Files().Where(file => file.Key != name));

    /// <summary>Packed so that each byte of a file is a byte of the package.</summary>
    public static byte[] Plain(string name, byte[] bytes)
    {
        var package = new MemoryStream();
        using (var zip = new ZipArchive(package, ZipArchiveMode.Create, leaveOpen: true))
        using (Stream entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open())
            entry.Write(bytes);
        return package.ToArray();
    }
}

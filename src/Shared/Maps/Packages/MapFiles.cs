using System.Text;

namespace Tolvar.Shared;

/// <summary>Names, reads and writes the files in a map's folder and package.</summary>
public static class MapFiles
{
    public const string Meta = "Meta.json", Config = "Config.json", Content = "Content.dat", Editor = "Editor.dat", Icon = "Icon.jpg";

    static readonly MyJsonSerializer Serializer = new(Log.Logger, []);

    public static string GetScreenshotName(int index) => $"Screenshot_{index}.jpg";

    public static byte[] Write<T>(T record) => Encoding.UTF8.GetBytes(Serializer.Serialize(record));

    /// <summary>Reads a JSON file into a record. Members missing from the file keep their values.</summary>
    public static void Read(byte[] bytes, object record)
    {
        using var text = new StreamReader(new MemoryStream(bytes));
        Serializer.Populate(text.ReadToEnd(), record);
    }
}

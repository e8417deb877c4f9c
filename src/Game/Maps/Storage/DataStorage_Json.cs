using System.Text;
using Mirevale.Data;

namespace Mirevale.Maps.Storage;

/// <summary>An object stored as JSON. Fields missing from the file keep their current values.</summary>
public class DataStorage_Json<T>(T value, string folderPath, string fileName) : DataStorage<T>(value, folderPath, fileName, "json") where T : class
{
    public override byte[] SerializeToBytes() => Encoding.UTF8.GetBytes(JsonUtils.Serializer.Serialize(Value));

    public override void LoadFromBytes(byte[] bytes)
    {
        using var text = new StreamReader(new MemoryStream(bytes));
        JsonUtils.Serializer.Populate(text.ReadToEnd(), Value);
    }
}

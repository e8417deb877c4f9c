using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Reads a map's online ID. Anything other than a 32-bit integer, such as the GUIDs in older records, becomes 0.</summary>
public class JsonConverter_SafeMapId : JsonConverter<int>
{
    public override int ReadJson(JsonReader reader, Type type, int existing, bool hasExisting, JsonSerializer serializer)
    {
        reader.Skip();
        return reader.Value is long and >= int.MinValue and <= int.MaxValue and var id ? (int)id : 0;
    }

    public override void WriteJson(JsonWriter writer, int value, JsonSerializer serializer) => writer.WriteValue(value);
}

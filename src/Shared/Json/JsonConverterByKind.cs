using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

/// <summary>Reads polymorphic objects. One of their members names their kind, which determines the class to create.</summary>
public abstract class JsonConverterByKind<T, TKind>(string kindMember, string recordName) : JsonConverter<T>
    where T : class
    where TKind : struct, Enum
{
    public override bool CanWrite => false;

    public override T? ReadJson(JsonReader reader, Type type, T? existing, bool hasExisting, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;

        JObject json = JObject.Load(reader);
        return (Enum.TryParse((string?)json[kindMember], out TKind kind) ? Read(kind, json, serializer) : null) ?? Fail(json);
    }

    public override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) => throw new NotSupportedException();

    /// <summary>Reads an object of the given kind, or returns null if the kind has no class.</summary>
    protected abstract T? Read(TKind kind, JObject json, JsonSerializer serializer);

    protected virtual T? Fail(JObject json) => throw new JsonSerializationException($"Can't parse {recordName} '{json}'!");
}

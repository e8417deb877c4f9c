using System.Globalization;
using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Reads enum values from untrusted data without throwing. Unknown values become the default.</summary>
public class SafeEnumConverter<T>(T defaultValue) : JsonConverter<T> where T : struct, Enum
{
    readonly T _defaultValue = defaultValue;

    public SafeEnumConverter() : this(default)
    {
    }

    public override T ReadJson(JsonReader reader, Type type, T existing, bool hasExisting, JsonSerializer serializer)
    {
        string? text = Convert.ToString(reader.Value, CultureInfo.InvariantCulture);
        switch (reader.TokenType)
        {
            case JsonToken.String when Enum.TryParse(text, ignoreCase: true, out T named):
                return named;
            case JsonToken.Integer when Enum.TryParse(text, out T numbered) && Enum.IsDefined(numbered):
                return numbered;
            default:
                reader.Skip();
                return _defaultValue;
        }
    }

    public override void WriteJson(JsonWriter writer, T value, JsonSerializer serializer) =>
        writer.WriteValue(value.ToString());
}

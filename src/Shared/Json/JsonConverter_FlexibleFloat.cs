using System.Globalization;
using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Writes floats as strings. When reading, also accepts numbers, and strings in the format of the player's culture.</summary>
public class JsonConverter_FlexibleFloat : JsonConverter<float>
{
    public override float ReadJson(JsonReader reader, Type type, float existing, bool hasExisting, JsonSerializer serializer)
    {
        switch (reader.TokenType)
        {
            case JsonToken.Float or JsonToken.Integer:
                return Convert.ToSingle(reader.Value, CultureInfo.InvariantCulture);
            case JsonToken.String when TryParse(CultureInfo.InvariantCulture, out float value)
                                    || TryParse(CultureInfo.CurrentCulture, out value):
                return value;
            default:
                reader.Skip();
                return 0;
        }

        bool TryParse(CultureInfo culture, out float value) =>
            float.TryParse((string?)reader.Value, NumberStyles.Float, culture, out value);
    }

    public override void WriteJson(JsonWriter writer, float value, JsonSerializer serializer) =>
        writer.WriteValue(value.ToString(CultureInfo.InvariantCulture));
}

using System.Globalization;
using System.Text.Json;

namespace Tolvar.Shared;

/// <summary>
/// Reads a tag tree from JSON. Strings encode typed values: "'text'", "1.5d", "12L", "3s", "200b", "vec2(1,2)", "b64:…", "uuid:…".
/// Numbers without a decimal point become Int, all others Float.
/// </summary>
public static class NbtJson
{
    /// <summary>The maximum number of values to read. Any further ones are ignored.</summary>
    public const int MaxValues = 1001;

    /// <summary>The number of values read by the current call.</summary>
    [ThreadStatic] static int counter;

    public static TagCompound Parse(string json)
    {
        counter = 0;
        using var document = JsonDocument.Parse(json);
        return ParseObject(document.RootElement);
    }

    /// <summary>Converts a value to a tag. Returns null if there is no matching tag or the limit has been reached.</summary>
    public static TagBase? ParseTag(JsonElement value)
    {
        if (++counter > MaxValues)
            return null;

        switch (value.ValueKind)
        {
            case JsonValueKind.Null:
                return null;
            case JsonValueKind.String:
                return ParseText(value.GetString()!);
            case JsonValueKind.Number:
                return ParseNumber(value);
            case JsonValueKind.True:
                return new TagByte(1);
            case JsonValueKind.False:
                return new TagByte(0);
            case JsonValueKind.Array:
                return ParseArray(value);
            case JsonValueKind.Object:
                return ParseObject(value);
            default:
                Log.Error($"Unknown type '{value}'");
                return null;
        }
    }

    static TagCompound ParseObject(JsonElement value)
    {
        var compound = new TagCompound();
        foreach (JsonProperty property in value.EnumerateObject())
            if (ParseTag(property.Value) is { } tag)
                compound.SetTag(property.Name, tag);
        return compound;
    }

    static TagList ParseArray(JsonElement value)
    {
        var list = new TagList();
        foreach (JsonElement item in value.EnumerateArray())
            if (ParseTag(item) is { } tag)
                list.Add(tag);
        return list;
    }

    /// <summary>Parses a number as Int or Float, depending on its notation rather than its value.</summary>
    static TagBase? ParseNumber(JsonElement value)
    {
        string text = value.GetRawText();
        if (text.Length > 31 || text.Contains('e', StringComparison.OrdinalIgnoreCase))
        {
            Log.Error("WTF DOUBLE");
            return null;
        }
        return text.Length < 20 && value.TryGetInt64(out long whole) ? new TagInt(unchecked((int)whole)) : new TagFloat(value.GetSingle());
    }

    static TagBase? ParseText(string text) => text switch
    {
        ['\'', ..] => new TagString(text[1..^1]),
        _ when text.StartsWith("vec2(", StringComparison.Ordinal) => ParseVector(text[5..^1]),
        _ when text.StartsWith("b64:", StringComparison.Ordinal) => new TagByteArray(Convert.FromBase64String(text[4..])),
        _ when text.StartsWith("uuid:", StringComparison.Ordinal) => ParseUUID(text[5..]),
        [.. var number, 'd'] => new TagDouble(double.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture)),
        [.. var number, 'L'] => new TagLong(long.Parse(number, NumberStyles.Integer, CultureInfo.InvariantCulture)),
        [.. var number, 's'] => new TagShort(short.Parse(number, NumberStyles.Integer, CultureInfo.InvariantCulture)),
        [.. var number, 'b'] => new TagByte(byte.Parse(number, NumberStyles.Integer, CultureInfo.InvariantCulture)),
        _ => null,
    };

    static TagVector2 ParseVector(string inner)
    {
        int comma = inner.IndexOf(',');
        return new TagVector2(Coordinate('X', inner[..comma]), Coordinate('Y', inner[(comma + 1)..]));

        float Coordinate(char axis, string text)
        {
            if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value))
                Log.Error($"Can't parse Vector2's {axis} number: {inner}");
            return value;
        }
    }

    static TagUUID ParseUUID(string text)
    {
        if (!UUID.FromString(text, out UUID value) && !string.IsNullOrWhiteSpace(text))
            Log.Error($"Can't parse UUID from '{text}'");
        return new TagUUID(value);
    }
}

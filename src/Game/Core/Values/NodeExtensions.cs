using System.Globalization;
using Korvo.Core;
using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Values;

/// <summary>Dates, colours and switches out of loose JSON.</summary>
public static class NodeExtensions
{
    static readonly Color Magenta = new(1, 0, 1);

    /// <summary>A text without an offset is UTC.</summary>
    public static DateTime GetDateTimeUtc(this JObject node, string key, DateTime? defaultValue = null) =>
        node.GetString(key) is { Length: > 0 } text
            ? DateTimeOffset.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).UtcDateTime
            : defaultValue ?? DateTime.MinValue;

    /// <summary>Reads #RGB, #RGBA, #RRGGBB, #RRGGBBAA and names such as "red".</summary>
    public static Color GetColor(this JObject node, string key, Color? defaultValue = null) =>
        (node.GetString(key) is { } text ? ReadColor(text) : null) ?? defaultValue ?? Magenta;

    public static bool GetBool(this JObject node, string key, bool defaultValue = false) =>
        !node.TryGetValue(key, out JToken? value) ? defaultValue
        : value.Type == JTokenType.Boolean ? (bool)value
        : throw new InvalidCastException($"'{key}' is no boolean but '{value}'.");

    static Color? ReadColor(string text)
    {
        if (System.Drawing.Color.FromName(text) is { IsKnownColor: true } named)
            return new(named.R / 255f, named.G / 255f, named.B / 255f);
        if (text is ['#', ..] and { Length: 4 or 5 })
            text = "#" + string.Concat(text.Skip(1).Select(digit => new string(digit, 2)));
        try
        {
            return Color.Parse(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }
}

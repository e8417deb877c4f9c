using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools;

/// <summary>Formats content files the way people write them: one line for each property and for each object in a list, but lists of numbers on a single line.</summary>
static class ReadableJson
{
    public static void Save(string file, JToken json) => File.WriteAllText(file, Format(json, "") + "\n");

    /// <summary>Returns a position as a JSON array, rounded to millimetres.</summary>
    public static JArray FormatPosition(Vector2 position) => new(Math.Round(position.X, 3), Math.Round(position.Y, 3));

    static string Format(JToken json, string indent) => json switch
    {
        JObject { Count: > 1 } jsonObject => FormatLines("{", jsonObject.Properties().Select(part => $"\"{part.Name}\": {Format(part.Value, indent + "  ")}"), "}", indent),
        JObject { Count: 1 } single => $"{{ \"{single.Properties().First().Name}\": {Format(single.First!.First!, indent)} }}",
        JArray { First: JObject } records => FormatLines("[", records.Select(FormatInline), "]", indent),
        _ => FormatInline(json),
    };

    static string FormatLines(string open, IEnumerable<string> lines, string close, string indent) =>
        $"{open}\n{indent}  {string.Join($",\n{indent}  ", lines)}\n{indent}{close}";

    static string FormatInline(JToken json) => json switch
    {
        JObject jsonObject => $"{{ {string.Join(", ", jsonObject.Properties().Select(static part => $"\"{part.Name}\": {FormatInline(part.Value)}"))} }}",
        JArray list => $"[{string.Join(", ", list.Select(FormatInline))}]",
        JValue { Type: JTokenType.Float } number => ((double)number).ToString(CultureInfo.InvariantCulture),
        _ => json.ToString(Formatting.None),
    };
}

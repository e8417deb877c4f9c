using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools;

/// <summary>Writes content files as people do: a line for each part and for each record in a list, and lists of numbers on one line.</summary>
static class NeatJson
{
    public static void Save(string file, JToken json) => File.WriteAllText(file, Write(json, "") + "\n");

    /// <summary>To the millimetre.</summary>
    public static JArray Place(Vector2 place) => new(Math.Round(place.X, 3), Math.Round(place.Y, 3));

    static string Write(JToken json, string indent) => json switch
    {
        JObject { Count: > 1 } parts => Lines("{", parts.Properties().Select(part => $"\"{part.Name}\": {Write(part.Value, indent + "  ")}"), "}", indent),
        JObject { Count: 1 } one => $"{{ \"{one.Properties().First().Name}\": {Write(one.First!.First!, indent)} }}",
        JArray { First: JObject } records => Lines("[", records.Select(Inline), "]", indent),
        _ => Inline(json),
    };

    static string Lines(string open, IEnumerable<string> lines, string close, string indent) =>
        $"{open}\n{indent}  {string.Join($",\n{indent}  ", lines)}\n{indent}{close}";

    static string Inline(JToken json) => json switch
    {
        JObject parts => $"{{ {string.Join(", ", parts.Properties().Select(static part => $"\"{part.Name}\": {Inline(part.Value)}"))} }}",
        JArray list => $"[{string.Join(", ", list.Select(Inline))}]",
        JValue { Type: JTokenType.Float } number => ((double)number).ToString(CultureInfo.InvariantCulture),
        _ => json.ToString(Formatting.None),
    };
}

using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Values;

/// <summary>Reads values from JSON. Missing values are replaced with a default.</summary>
public static class NodeExtensions
{
    static readonly Color Magenta = new(1, 0, 1);

    public static JObject GetNode(this JObject node, string key, JObject? defaultValue = null) => Get(node, key, defaultValue);

    public static JArray GetList(this JObject node, string key, JArray? defaultValue = null) => Get(node, key, defaultValue);

    /// <summary>Returns a list item, or an empty node if it doesn't exist or isn't an object.</summary>
    public static JObject GetNode(this JArray? list, int index)
    {
        if (list == null)
            LogError("List is null");
        else if (index < 0 || index >= list.Count)
            LogError($"Index is out of range (index: {index}, count: {list.Count}");
        else if (list[index] is JObject node)
            return node;
        else if (list[index].Type == JTokenType.Null)
            LogError($"List item (index: {index}) is null!");
        else
            LogError($"List item type missmatch (index: {index}): tried to get '{Node.NodeType}' got '{list[index].Type}'");
        return Node.New();
    }

    /// <summary>Converts all objects in a list. Skips those that are invalid or for which the function returns null.</summary>
    public static IReadOnlyList<T> ReadEach<T>(this JArray list, Func<JObject, T?> read) where T : class
    {
        var items = new List<T>();
        foreach (JObject node in list.OfType<JObject>())
            try
            {
                if (read(node) is { } item)
                    items.Add(item);
            }
            catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException)
            {
                LogError($"A {typeof(T).Name} can't be read and is skipped: {e.Message}");
            }
        return items;
    }

    /// <summary>Reads a string. The default only applies if the key is missing, not if its value is null.</summary>
    public static string? GetString(this JObject node, string key, string? defaultValue = null) =>
        node.TryGetValue(key, out JToken? value) ? (string?)GetRawValue(value) : defaultValue;

    public static float GetFloat(this JObject node, string key, float defaultValue = 0) =>
        node.TryGetValue(key, out JToken? value) ? Convert.ToSingle(GetRawValue(value), CultureInfo.InvariantCulture) : defaultValue;

    public static int GetInt(this JObject node, string key, int defaultValue = 0) =>
        node.TryGetValue(key, out JToken? value) ? Convert.ToInt32(GetRawValue(value), CultureInfo.InvariantCulture) : defaultValue;

    /// <summary>Reads a date, which is assumed to be in UTC if it has no time zone.</summary>
    public static DateTime GetDateTimeUtc(this JObject node, string key, DateTime? defaultValue = null) =>
        node.GetString(key) is { Length: > 0 } text
            ? DateTimeOffset.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).UtcDateTime
            : defaultValue ?? DateTime.MinValue;

    /// <summary>Reads a colour: #RGB, #RGBA, #RRGGBB, #RRGGBBAA or a name such as "red".</summary>
    public static Color GetColor(this JObject node, string key, Color? defaultValue = null) =>
        (node.GetString(key) is { } text ? ParseColor(text) : null) ?? defaultValue ?? Magenta;

    public static bool GetBool(this JObject node, string key, bool defaultValue = false) =>
        !node.TryGetValue(key, out JToken? value) ? defaultValue
        : value.Type == JTokenType.Boolean ? (bool)value
        : throw new InvalidCastException($"'{key}' must be a boolean, not '{value}'.");

    public static void LogError(string message) => EngineLog.Error(message);

    /// <summary>Returns the value. If there is none, returns a copy of the default, which the caller may modify.</summary>
    static T Get<T>(JObject node, string key, T? defaultValue) where T : JContainer, new()
    {
        JToken? value = node[key];
        if (value is T found)
            return found;

        T fallback = (T?)defaultValue?.DeepClone() ?? new T();
        if (value?.Type == JTokenType.Null)
            LogError($"Node '{key}' is null!");
        else if (value != null)
            LogError($"Node '{key}' type missmatch: tried to get '{fallback.Type}' got '{value.Type}'");
        return fallback;
    }

    static object? GetRawValue(JToken value) => ((JValue)value).Value;

    static Color? ParseColor(string text) =>
        System.Drawing.Color.FromName(text) is { IsKnownColor: true } named ? new(named.R / 255f, named.G / 255f, named.B / 255f)
        : Color.TryParse(text, out Color color) ? color
        : null;
}

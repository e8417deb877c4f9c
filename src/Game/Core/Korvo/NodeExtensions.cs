using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Korvo.Core;

/// <summary>Forgiving ways to read nodes: what is missing gives a default, what is wrong is logged too.</summary>
public static class NodeExtensions
{
    public static JObject GetNode(this JObject node, string key, JObject? defaultValue = null) => Get(node, key, defaultValue);

    public static JArray GetList(this JObject node, string key, JArray? defaultValue = null) => Get(node, key, defaultValue);

    /// <summary>The node at this place of the list, or an empty one.</summary>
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

    /// <summary>Null for a JSON null, whatever the default.</summary>
    public static string? GetString(this JObject node, string key, string? defaultValue = null) =>
        node.TryGetValue(key, out JToken? value) ? (string?)Plain(value) : defaultValue;

    public static float GetFloat(this JObject node, string key, float defaultValue = 0) =>
        node.TryGetValue(key, out JToken? value) ? Convert.ToSingle(Plain(value), CultureInfo.InvariantCulture) : defaultValue;

    public static int GetInt(this JObject node, string key, int defaultValue = 0) =>
        node.TryGetValue(key, out JToken? value) ? Convert.ToInt32(Plain(value), CultureInfo.InvariantCulture) : defaultValue;

    public static void LogError(string message) => EngineLog.Error(message);

    /// <summary>The default is copied, so that the caller may change what he gets.</summary>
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

    static object? Plain(JToken value) => ((JValue)value).Value;
}

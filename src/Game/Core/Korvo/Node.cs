using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvo.Core;

/// <summary>Creates and parses untyped JSON. A node is a JSON object.</summary>
public static class Node
{
    public const JTokenType NodeType = JTokenType.Object;

    public static JObject New() => [];

    public static JArray NewList() => [];

    /// <summary>Parses JSON without converting date-like strings to dates.</summary>
    public static T Parse<T>(string json) where T : JToken
    {
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        return (T)JToken.ReadFrom(reader);
    }
}

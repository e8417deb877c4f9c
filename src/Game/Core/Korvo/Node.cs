using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvo.Core;

/// <summary>Loose JSON: a node is an object with named values, which may be nodes and lists again.</summary>
public static class Node
{
    public const JTokenType NodeType = JTokenType.Object;

    public static JObject New() => [];

    public static JArray NewList() => [];

    /// <summary>Texts stay as they are written, also those that look like dates.</summary>
    public static T Parse<T>(string json) where T : JToken
    {
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        return (T)JToken.ReadFrom(reader);
    }
}

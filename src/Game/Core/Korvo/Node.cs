using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvo.Core;

/// <summary>Creates and parses JSON without a fixed type. A node is a JSON object.</summary>
public static class Node
{
    public const JTokenType NodeType = JTokenType.Object;

    public static JObject New() => [];

    public static JArray NewList() => [];

    /// <summary>Parses JSON. Texts that look like dates remain texts.</summary>
    public static T Parse<T>(string json) where T : JToken
    {
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        return (T)JToken.ReadFrom(reader);
    }
}

using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

/// <summary>Converts objects to and from JSON.</summary>
public interface IMyJsonSerializer
{
    string Serialize<T>(T value);

    /// <summary>Returns the default value if the text is invalid, and logs the error.</summary>
    T? Deserialize<T>(string str);

    object Deserialize(Type type, string str);

    /// <summary>Sets the members found in the text. Replaces lists and nested objects, and ignores nulls.</summary>
    void Populate(string str, object obj);

    void Populate(JObject json, object obj);

    T DeepCopy<T>(T value) where T : notnull;

    object? ToObject(Type type, JToken token);

    T? ToObject<T>(JToken token);
}

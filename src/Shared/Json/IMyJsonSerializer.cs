using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

/// <summary>Turns records into JSON text and back.</summary>
public interface IMyJsonSerializer
{
    string Serialize<T>(T value);

    /// <summary>Logs what goes wrong and returns the empty value.</summary>
    T? Deserialize<T>(string str);

    object Deserialize(Type type, string str);

    /// <summary>Sets the members that the text names; lists and nested records are replaced, nulls change nothing.</summary>
    void Populate(string str, object obj);

    void Populate(JObject json, object obj);

    T DeepCopy<T>(T value) where T : notnull;

    object? ToObject(Type type, JToken token);

    T? ToObject<T>(JToken token);
}

using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

/// <summary>Converts objects to and from JSON.</summary>
public interface IMyJsonSerializer
{
    string Serialize<T>(T value);

    /// <summary>Parses JSON. If it is invalid, logs the error and returns the default value.</summary>
    T? Deserialize<T>(string str);

    object Deserialize(Type type, string str);

    /// <summary>Overwrites the object's members with those in the text. Replaces lists and nested objects, and ignores nulls.</summary>
    void Populate(string str, object obj);

    void Populate(JObject json, object obj);

    T DeepCopy<T>(T value) where T : notnull;

    object? ToObject(Type type, JToken token);

    T? ToObject<T>(JToken token);
}

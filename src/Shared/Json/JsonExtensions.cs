using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

public static class JsonExtensions
{
    /// <summary>Reads an object without using its type's own converter. Converters call this to avoid calling themselves forever.</summary>
    public static T InstantiateAndPopulateFromJson<T>(this JsonSerializer serializer, JToken value) where T : class, new()
    {
        var result = new T();
        using JsonReader reader = value.CreateReader();
        serializer.Populate(reader, result);
        return result;
    }
}

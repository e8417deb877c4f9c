using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tolvar.Shared;

/// <summary>Decides, once for each type, how the game's serializer reads and writes it.</summary>
sealed class RecordResolver(List<JsonConverter> converters) : DefaultContractResolver
{
    /// <summary>The library would ask the converters again for each value, which takes a third of the time of a save.</summary>
    protected override JsonConverter? ResolveContractConverter(Type type) =>
        base.ResolveContractConverter(type) ?? converters.Find(converter => converter.CanConvert(type));

    /// <summary>An item that yields no object is left out of its list, as a null is left out of its record.</summary>
    protected override JsonArrayContract CreateArrayContract(Type type)
    {
        JsonArrayContract contract = base.CreateArrayContract(type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            contract.OnDeserializedCallbacks.Add(static (list, _) => RemoveNulls((IList)list));
        return contract;
    }

    static void RemoveNulls(IList list)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (list[i] == null)
                list.RemoveAt(i);
    }
}

using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Tolvar.Shared;

/// <summary>Removes nulls from lists after reading them, including those left by items that can't be read.</summary>
class ListResolver : DefaultContractResolver
{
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

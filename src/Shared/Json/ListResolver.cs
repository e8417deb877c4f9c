using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Tolvar.Shared;

/// <summary>Removes nulls from lists after reading them, including those left by items that can't be read.</summary>
class ListResolver : DefaultContractResolver
{
    /// <summary>The maximum length of lists. Any further items are removed.</summary>
    public int MaxLength { get; init; } = int.MaxValue;

    protected override JsonArrayContract CreateArrayContract(Type type)
    {
        JsonArrayContract contract = base.CreateArrayContract(type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            contract.OnDeserializedCallbacks.Add((list, _) => Clean((IList)list));
        return contract;
    }

    void Clean(IList list)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (i >= MaxLength || list[i] == null)
                list.RemoveAt(i);
    }
}

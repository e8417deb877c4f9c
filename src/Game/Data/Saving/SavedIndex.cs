namespace Mirevale.Data.Saving;

/// <summary>Quickly finds items in a saved list by ID. If several items have the same ID, returns the first one.</summary>
public class SavedIndex<T>(Func<T, string?> getId) where T : class
{
    readonly Dictionary<string, T> _itemsById = [];
    List<T>? _list;
    int _indexedCount;

    public T? Find(List<T> list, string id)
    {
        if (list != _list || list.Count < _indexedCount)
        {
            (_list, _indexedCount) = (list, 0);
            _itemsById.Clear();
        }
        for (; _indexedCount < list.Count; _indexedCount++)
            if (getId(list[_indexedCount]) is { } recordId)
                _itemsById.TryAdd(recordId, list[_indexedCount]);
        return _itemsById.GetValueOrDefault(id);
    }
}

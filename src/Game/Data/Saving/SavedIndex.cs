namespace Mirevale.Data.Saving;

/// <summary>Finds the records of a saved list by their ids at once. The list stays as it is saved; of equal ids the first counts.</summary>
public class SavedIndex<T>(Func<T, string?> idOf) where T : class
{
    readonly Dictionary<string, T> _records = [];
    List<T>? _list;
    int _known;

    public T? Find(List<T> list, string id)
    {
        if (list != _list || list.Count < _known)
        {
            (_list, _known) = (list, 0);
            _records.Clear();
        }
        for (; _known < list.Count; _known++)
            if (idOf(list[_known]) is { } recordId)
                _records.TryAdd(recordId, list[_known]);
        return _records.GetValueOrDefault(id);
    }
}

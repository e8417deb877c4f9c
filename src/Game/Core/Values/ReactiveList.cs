using System.Collections.ObjectModel;
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Mirevale.Core.Values;

/// <summary>A list that notifies its subscribers when items are added, removed or replaced.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class ReactiveList<T>
{
    [JsonProperty]
    readonly List<T> _list;

    public delegate void ReactiveListEvent(int index, T item);

    public enum EventType
    {
        None = 0,
        Add = 1,
        Remove = 2,
        Update = 3,
    }

    public readonly record struct Event(EventType Type, T Item, int Index)
    {
        public override string ToString() => Type switch
        {
            EventType.Add => $"ReactiveList Event:{Type} Item:{Item} Index:{Index}",
            EventType.Remove => $"ReactiveList Event:{Type} Index:{Index}",
            EventType.Update => $"ReactiveList Event:{Type} NewItem:{Item} Index:{Index}",
            _ => "Unknown ReactiveList Event",
        };
    }

    public event Action<Event>? OnChanged;   // raised for every item added, removed or replaced, before the more specific events
    public event ReactiveListEvent? OnAdded;
    public event ReactiveListEvent? OnRemoved;

    [JsonConstructor]
    public ReactiveList() : this([])
    {
    }

    public ReactiveList(IEnumerable<T> list)
    {
        _list = [.. list];
        OnDeserialized(default);
    }

    public ReadOnlyCollection<T> List { get; private set; }

    public int Count => _list.Count;

    public T this[int index]
    {
        get => _list[index];
        set
        {
            _list[index] = value;
            OnChanged?.Invoke(new Event(EventType.Update, value, index));
        }
    }

    public void Add(T item)
    {
        _list.Add(item);
        OnChanged?.Invoke(new Event(EventType.Add, item, Count - 1));
        OnAdded?.Invoke(Count - 1, item);
    }

    public void AddRange(IEnumerable<T> items)
    {
        foreach (T item in items)
            Add(item);
    }

    public void Insert(int index, T item)
    {
        _list.Insert(index, item);
        OnChanged?.Invoke(new Event(EventType.Add, item, index));
        OnAdded?.Invoke(index, item);
    }

    /// <summary>Removes an item. Throws if it isn't in the list.</summary>
    public void Remove(T item) => RemoveAt(_list.IndexOf(item));

    public void RemoveAt(int index)
    {
        T item = _list[index];
        _list.RemoveAt(index);
        OnChanged?.Invoke(new Event(EventType.Remove, item, index));
        OnRemoved?.Invoke(index, item);
    }

    /// <summary>Removes the items one by one, starting with the last.</summary>
    public void Clear()
    {
        for (int i = Count - 1; i >= 0; i--)
            RemoveAt(i);
    }

    /// <summary>Sorts the list without notifying subscribers.</summary>
    public void Sort(Comparison<T> comparison) => _list.Sort(comparison);

    public T? Find(Predicate<T> predicate) => _list.Find(predicate);

    public bool Contains(T t) => _list.Contains(t);

    public void Subscribe(Action<Event>? callback, bool callAddEventOnExistingElements)
    {
        OnChanged += callback;
        if (callback == null || !callAddEventOnExistingElements)
            return;
        for (int i = 0; i < Count; i++)
            callback(new Event(EventType.Add, _list[i], i));
    }

    public void Unsubscribe(Action<Event>? callback) => OnChanged -= callback;

    public void SubscribeOnAdd(ReactiveListEvent? callback, bool callOnExistingElements)
    {
        OnAdded += callback;
        if (callback == null || !callOnExistingElements)
            return;
        for (int i = 0; i < Count; i++)
            callback(i, _list[i]);
    }

    public void UnsubscribeOnAdd(ReactiveListEvent? callback) => OnAdded -= callback;

    public void SubscribeOnRemove(ReactiveListEvent? callback) => OnRemoved += callback;

    public void UnsubscribeOnRemove(ReactiveListEvent? callback) => OnRemoved -= callback;

    [OnDeserialized]
    void OnDeserialized(StreamingContext context) => List = _list.AsReadOnly();
}

using Mirevale.Data;

namespace Mirevale.Tests.Core.Values;

public class ReactiveListTests
{
    readonly List<string> _calls = [];

    public static TheoryData<Action<ReactiveList<string>>, string[], string[]> Changes => new()
    {
        { list => list.Add("c"), ["a", "b", "c"], ["ReactiveList Event:Add Item:c Index:2", "added c at 2"] },
        { list => list.Insert(0, "c"), ["c", "a", "b"], ["ReactiveList Event:Add Item:c Index:0", "added c at 0"] },
        { list => list.AddRange([]), ["a", "b"], [] },
        { list => list[1] = "c", ["a", "c"], ["ReactiveList Event:Update NewItem:c Index:1"] },
        { list => list.Remove("a"), ["b"], ["ReactiveList Event:Remove Index:0", "removed a at 0"] },
        { list => list.Sort((x, y) => string.CompareOrdinal(y, x)), ["b", "a"], [] },
        {
            list => list.Clear(), [],
            ["ReactiveList Event:Remove Index:1", "removed b at 1", "ReactiveList Event:Remove Index:0", "removed a at 0"]
        },
    };

    [Theory]
    [MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void Subscribers_are_notified_of_each_change(Action<ReactiveList<string>> change, string[] elements, string[] calls)
    {
        ReactiveList<string> list = CreateObservedList();

        change(list);

        Assert.Equal(elements, list.List);
        Assert.Equal(calls, _calls);
    }

    public static TheoryData<Action<ReactiveList<string>>> InvalidChanges => new()
    {
        list => list.Remove("z"),
        list => list.RemoveAt(2),
        list => list.Insert(3, "z"),
        list => list[-1] = "z",
    };

    [Theory]
    [MemberData(nameof(InvalidChanges), DisableDiscoveryEnumeration = true)]
    public void Invalid_indexes_throw_and_change_nothing(Action<ReactiveList<string>> change)
    {
        ReactiveList<string> list = CreateObservedList();

        Assert.ThrowsAny<ArgumentOutOfRangeException>(() => change(list));

        Assert.Equal(["a", "b"], list.List);
        Assert.Empty(_calls);
    }

    [Fact]
    public void New_subscribers_can_be_notified_of_existing_items()
    {
        var list = new ReactiveList<string>(["a", "b"]);
        list.Subscribe(change => _calls.Add($"{change}"), true);
        list.SubscribeOnAdd((index, item) => _calls.Add($"added {item} at {index}"), true);

        Assert.Equal(["ReactiveList Event:Add Item:a Index:0", "ReactiveList Event:Add Item:b Index:1", "added a at 0", "added b at 1"], _calls);
    }

    [Fact]
    public void Lists_can_be_saved_and_loaded()
    {
        string json = JsonUtils.Serializer.Serialize(new ReactiveList<string>(["a", "b"]));

        ReactiveList<string> list = JsonUtils.Serializer.Deserialize<ReactiveList<string>>(json)!;
        list.Add("c");

        Assert.Equal(["a", "b", "c"], list.List);
    }

    ReactiveList<string> CreateObservedList()
    {
        var list = new ReactiveList<string>(["a", "b"]);
        list.Subscribe(change => _calls.Add($"{change}"), false);
        list.SubscribeOnAdd((index, item) => _calls.Add($"added {item} at {index}"), false);
        list.SubscribeOnRemove((index, item) => _calls.Add($"removed {item} at {index}"));
        return list;
    }
}

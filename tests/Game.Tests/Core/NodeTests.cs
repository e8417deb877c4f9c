using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Core;

public sealed class NodeTests : IDisposable
{
    readonly EngineLogRecorder _lines = new();
    readonly JObject _node = Node.Parse<JObject>("""
        {
          "node": { "a": 1 }, "list": [{ "b": 2 }, null, "text"], "nothing": null, "text": "3", "half": 2.5, "other half": 3.5, "on": true,
          "offset": "2024-05-01T12:00:00+02:00", "plain": "2024-05-01 12:00", "see-through": "#FF000080", "short": "#0F0", "named": "red", "odd": "#12"
        }
        """);

    public void Dispose() => _lines.Dispose();

    [Theory]
    [InlineData("node", "{'a':1}", null)]
    [InlineData("absent", "{'d':0}", null)]
    [InlineData("nothing", "{'d':0}", "Node 'nothing' is null!")]
    [InlineData("list", "{'d':0}", "Node 'list' type missmatch: tried to get 'Object' got 'Array'")]
    public void Missing_or_invalid_nodes_return_the_default(string key, string expected, string? error)
    {
        JObject defaultValue = new() { ["d"] = 0 };

        JObject found = _node.GetNode(key, defaultValue);

        Assert.Equal(expected.Replace('\'', '"'), found.ToString(Newtonsoft.Json.Formatting.None));
        Assert.NotSame(defaultValue, found);
        Assert.Equal(error, _lines.Errors.SingleOrDefault());
    }

    [Theory]
    [InlineData(0, 1, null)]
    [InlineData(1, 0, "List item (index: 1) is null!")]
    [InlineData(2, 0, "List item type missmatch (index: 2): tried to get 'Object' got 'String'")]
    [InlineData(3, 0, "Index is out of range (index: 3, count: 3")]
    public void Invalid_list_items_return_an_empty_node(int index, int members, string? error)
    {
        Assert.Equal(members, _node.GetList("list").GetNode(index).Count);
        Assert.Equal(error, _lines.Errors.SingleOrDefault());
    }

    [Fact]
    public void Numbers_and_texts_are_converted()
    {
        Assert.Equal((2, 4, 3, 0, 7), (_node.GetInt("half"), _node.GetInt("other half"), _node.GetInt("text"), _node.GetInt("nothing", 7), _node.GetInt("absent", 7)));
        Assert.Equal((2.5f, 3f), (_node.GetFloat("half"), _node.GetFloat("text")));
        Assert.Equal(("3", null, "d"), (_node.GetString("text"), _node.GetString("nothing", "d"), _node.GetString("absent", "d")));
        Assert.Equal((true, true), (_node.GetBool("on"), _node.GetBool("absent", true)));
    }

    [Fact]
    public void Values_of_the_wrong_type_throw()
    {
        Assert.Throws<InvalidCastException>(() => _node.GetString("half"));
        Assert.Throws<InvalidCastException>(() => _node.GetBool("nothing"));
        Assert.Throws<FormatException>(() => _node.GetInt("named"));
        Assert.Throws<FormatException>(() => _node.GetDateTimeUtc("named"));
    }

    [Fact]
    public void Dates_are_in_UTC_by_default()
    {
        Assert.Equal(new DateTime(2024, 5, 1, 10, 0, 0, DateTimeKind.Utc), _node.GetDateTimeUtc("offset"));
        Assert.Equal(new DateTime(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc), _node.GetDateTimeUtc("plain"));
        Assert.Equal(DateTime.MinValue, _node.GetDateTimeUtc("absent"));
    }

    [Theory]
    [InlineData("see-through", "#FF000080")]
    [InlineData("short", "#00FF00")]
    [InlineData("named", "#FF0000")]
    [InlineData("odd", "#FF00FF")]
    [InlineData("absent", "#FF00FF")]
    public void Colours_can_be_hex_codes_or_names(string key, string expected) => Assert.Equal(expected, _node.GetColor(key).ToString());
}

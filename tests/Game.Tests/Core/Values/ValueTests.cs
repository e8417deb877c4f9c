using Mirevale.Unused;
using Mirevale.Unused.Storage;

namespace Mirevale.Tests.Core.Values;

public class ValueTests
{
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 60)]
    public void Optional_values_can_be_turned_off(bool enabled, int expected)
    {
        var value = new OptionalValue<int>(enabled, 60);

        Assert.Equal((enabled, expected), (value.HasValue, value.Value));
    }

    [Fact]
    public void Serialized_values_are_only_parsed_once()
    {
        using var lines = new EngineLogRecorder();
        var json = new SerializableJson<Currency>();
        Currency empty = json.Value!;
        Assert.Same(empty, json.Value);

        json.Json = """{ "Type": "Coins", "Amount": 5 }""";
        Currency five = json.Value!;
        Assert.Equal((CurrencyType.Coins, 5), (five.Type, five.Amount));

        json.Json = "{ broken";
        Assert.Same(five, json.Value);
        Assert.Same(five, json.Value);
        Assert.StartsWith("SerializableJson<Currency> - can't parse!", Assert.Single(lines.Errors));
    }

    [Fact]
    public void Lists_are_formatted_with_one_item_per_line()
    {
        Assert.Equal("null", F.ToStringList<string>(null));
        Assert.Equal("[]", F.ToStringList<string>([]));
        Assert.Equal("[\nnull\n<a>]", F.ToStringList([null, "a"], item => $"<{item}>"));
    }

    [Theory]
    [InlineData(FileAttributes.Hidden | FileAttributes.System, FileAttributes.System, true)]
    [InlineData(FileAttributes.Hidden | FileAttributes.System, FileAttributes.ReadOnly, false)]
    public void Detects_whether_a_flag_is_set(FileAttributes value, FileAttributes mask, bool expected) => Assert.Equal(expected, value.IsSet(mask));

    [Theory]
    [InlineData(TransformData.Space.Global, 5, 90)]
    [InlineData(TransformData.Space.Local, 105, 90)]
    public void Transforms_can_be_restored(TransformData.Space space, float x, float angle)
    {
        var child = new SceneObject("Child", position: new(5, 0), angle: 90, flipped: true, scale: new(2, 3));
        var parent = new SceneObject("Parent") { child };
        Transform2D before = child.LocalTransform;
        TransformData data = child.GetData(space);

        parent.Position = new(100, 0);
        child.LocalTransform = Transform2D.Zero;
        data.Apply(child);

        Assert.Equal((x, angle), (child.Position.X, child.Angle));
        Assert.Equal((before.Flipped, before.Scale), (child.Flipped, child.Scale));
    }
}

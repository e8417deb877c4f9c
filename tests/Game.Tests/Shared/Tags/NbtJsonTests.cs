namespace Mirevale.Tests.Shared.Tags;

public sealed class NbtJsonTests : IDisposable
{
    readonly RecordingLogger _log = new();
    readonly ISharedLogger _previousLogger = Log.Logger;

    public NbtJsonTests() => Log.Logger = _log;

    public void Dispose() => Log.Logger = _previousLogger;

    [Theory]
    [InlineData("\"'hello'\"", TagType.String, "hello")]
    [InlineData("\"'x\"", TagType.String, "")]
    [InlineData("\"hello\"", TagType.None, null)]
    [InlineData("\"\"", TagType.None, null)]
    [InlineData("null", TagType.None, null)]
    [InlineData("\"1.5d\"", TagType.Double, "1.5d")]
    [InlineData("\" -12 L\"", TagType.Long, "-12")]
    [InlineData("\"3s\"", TagType.Short, "3s")]
    [InlineData("\"200b\"", TagType.Byte, "200b")]
    [InlineData("true", TagType.Byte, "1b")]
    [InlineData("5", TagType.Int, "5")]
    [InlineData("4294967297", TagType.Int, "1")]
    [InlineData("1.5", TagType.Float, "1.5")]
    [InlineData("1.0", TagType.Float, "1")]
    [InlineData("10000000000000000000", TagType.Float, "1E+19")]
    [InlineData("1e3", TagType.None, null, "WTF DOUBLE")]
    [InlineData("10000000000000000000000000000000", TagType.None, null, "WTF DOUBLE")]
    [InlineData("\"b64:Bwg=\"", TagType.ByteArray, "b64:Bwg=")]
    [InlineData("\"vec2(1.5,-2)\"", TagType.Vector2, "vec2(1.5,-2)")]
    [InlineData("\"vec2(x,2)\"", TagType.Vector2, "vec2(0,2)", "Can't parse Vector2's X number: x,2")]
    [InlineData("\"uuid:00000001-0002-0000-0300-000004000000\"", TagType.UUID, "uuid:00000001-0002-0000-0300-000004000000")]
    [InlineData("\"uuid:\"", TagType.UUID, "uuid:00000000-0000-0000-0000-000000000000")]
    [InlineData("\"uuid:x\"", TagType.UUID, "uuid:00000000-0000-0000-0000-000000000000", "Can't parse UUID from 'x'")]
    [InlineData("[]", TagType.List, "None")]
    [InlineData("[null, 1, 2]", TagType.List, "Int 1 2")]
    [InlineData("{\"a\": {\"b\": \"7b\"}}", TagType.Compound, "TagCompound")]
    public void Values_are_parsed_with_their_type(string json, TagType type, string? text, params string[] errors)
    {
        TagBase? tag = NbtJson.Parse($"{{\"value\": {json}}}").GetTag<TagBase>("value");

        Assert.Equal(type, tag?.Type ?? TagType.None);
        Assert.Equal(text, tag is TagList list ? string.Join(' ', [list.ElementsType, .. Enumerable.Range(0, list.Count).Select(i => list[i]!)]) : tag?.ToString());
        Assert.Equal(errors, _log.Errors);
    }

    [Theory]
    [InlineData("[1]")]
    [InlineData("{\"a\": 1")]
    [InlineData("{\"a\": \"300b\"}")]
    [InlineData("{\"a\": \"bob\"}")]
    [InlineData("{\"a\": \"'\"}")]
    [InlineData("{\"a\": \"vec2(1)\"}")]
    [InlineData("{\"a\": \"b64:?\"}")]
    [InlineData("{\"a\": [1, 2.5]}")]
    public void Invalid_values_throw(string json) => Assert.ThrowsAny<Exception>(() => NbtJson.Parse(json));

    [Fact]
    public void Only_the_first_1001_values_are_read()
    {
        string json = $"{{{string.Join(',', Enumerable.Range(0, 1200).Select(i => $"\"{i}\": {i}"))}}}";

        Assert.Equal(1001, NbtJson.Parse(json).KeyCount);
        Assert.Equal(1001, NbtJson.Parse(json).KeyCount);
    }

    [Fact]
    public void Parsing_is_thread_safe()
    {
        string json = $"{{{string.Join(',', Enumerable.Range(0, 1000).Select(i => $"\"{i}\": {i}"))}}}";

        Parallel.For(0, 100, _ => Assert.Equal(1000, NbtJson.Parse(json).KeyCount));
    }
}

using System.IO.Compression;
using System.Text;

namespace Mirevale.Tests.Shared.Tags;

public sealed class TagFormatTests : IDisposable
{
    const string Header = "00 03 6E 62 74 02 ";

    readonly RecordingLogger _log = new();
    readonly ISharedLogger _previousLogger = Log.Logger;

    public TagFormatTests() => Log.Logger = _log;

    public void Dispose() => Log.Logger = _previousLogger;

    public static readonly TheoryData<TagCompound, string> Encodings = new()
    {
        { new TagCompound(), "01" },
        { CreateCompound(new TagInt(5)), "07 01 61 05 00 00 00 01" },
        { CreateCompound(new TagByte(200)), "05 01 61 C8 01" },
        { CreateCompound(new TagShort(-2)), "06 01 61 FE FF 01" },
        { CreateCompound(new TagLong(1)), "08 01 61 01 00 00 00 00 00 00 00 01" },
        { CreateCompound(new TagFloat(1.5f)), "09 01 61 00 00 C0 3F 01" },
        { CreateCompound(new TagDouble(1.5)), "0A 01 61 00 00 00 00 00 00 F8 3F 01" },
        { CreateCompound(new TagString("é")), "0B 01 61 02 C3 A9 01" },
        { CreateCompound(new TagByteArray([7, 8])), "04 01 61 02 00 00 00 07 08 01" },
        { CreateCompound(new TagVector2(1.5f, -2)), "0C 01 61 00 00 C0 3F 00 00 00 C0 01" },
        { CreateCompound(new TagUUID(new UUID(1, 2, 3, 4))), "0D 01 61 01 00 00 00 02 00 00 00 03 00 00 00 04 00 00 00 01" },
        { CreateCompound(new TagList()), "03 01 61 00 00 00 00 00 01" },
        { CreateCompound(CreateList(new TagByte(1), new TagByte(2))), "03 01 61 05 02 00 00 00 01 02 01" },
        { CreateCompound(CreateList(CreateCompound(new TagByte(1)), new TagCompound())), "03 01 61 02 02 00 00 00 05 01 61 01 01 01 01" },
    };

    [Theory]
    [MemberData(nameof(Encodings))]
    public void Every_type_is_encoded_and_decoded(TagCompound tree, string expected)
    {
        byte[] bytes = TagUtils.ToBytes(tree, compress: false);
        byte[] compressed = TagUtils.ToBytes(tree, compress: true);

        Assert.Equal(ParseHex(Header + expected), bytes);
        Assert.Equal(1, compressed[0]);
        foreach (TagCompound copy in new[] { TagUtils.FromBytes(bytes), TagUtils.FromBytes(compressed), (TagCompound)tree.Copy() })
            Assert.Equal(TagCompound.PrettyPrint(tree), TagCompound.PrettyPrint(copy));
        Assert.Empty(_log.Errors);
    }

    [Theory]
    [InlineData("07 03 6E 62 74 02 05 01 61 09 01", "a: 9b", true, 0)]                        // only a flag of 1 means compressed
    [InlineData(Header + "05 01 61 01 05 01 62 02 05 01 61 03 01", "a: 3b b: 2b", true, 0)]   // the same name twice
    [InlineData(Header + "00 01 61 05 01 62 02 01", "b: 2b", false, 1)]                       // an unknown type
    [InlineData(Header + "04 01 61 FF FF FF FF 05 01 62 02 01", "b: 2b", false, 1)]           // a negative length
    [InlineData(Header + "04 01 61 FF FF FF 00 05 01 62 02 01", "b: 2b", false, 1)]           // a length beyond the end
    [InlineData(Header + "03 01 61 05 00 00 00 7F 05 01 62 02 01", "b: 2b", false, 1)]        // a count beyond the end
    [InlineData(Header + "05 01 61 02 01 05 01 62 02 01", "a: 2b", false, 0)]                 // an end tag that comes too early
    [InlineData("00 03 6E 62 74 05 07", "old: 1b", false, 0)]                                 // the root isn't a compound
    public void Unreadable_tags_are_skipped(string bytes, string expected, bool isComplete, int errors)
    {
        var tree = new TagCompound();
        tree.SetBool("old", true);

        Assert.True(TagUtils.PopulateFromBytes(tree, ParseHex(bytes), out bool wasComplete));

        Assert.Equal(isComplete, wasComplete);
        Assert.Equal($"Compound {{ {expected} }}", string.Join(' ', TagCompound.PrettyPrint(tree).Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries)));
        Assert.Equal(errors, _log.Errors.Count(line => line.StartsWith("Error reading TagCompound: ")));
    }

    public static readonly TheoryData<string, Func<byte[]>> InvalidData = new()
    {
        { "nothing but the flag", () => [0] },
        { "cut off", () => ParseHex(Header + "05 01 61") },
        { "zeros", () => [.. ParseHex(Header), .. new byte[10 * 1024 * 1024]] },
        { "too deep", () => [.. ParseHex(Header), .. Enumerable.Repeat<byte[]>([2, 0], 100_000).SelectMany(level => level)] },
        { "a list of two billion ends", () => ParseHex(Header + "03 00 01 FF FF FF 7F 01") },
        { "packed small, unpacked huge", () => CreateCompressedText(100) },
    };

    [Theory]
    [MemberData(nameof(InvalidData))]
    public void Invalid_and_malicious_data_fail_quickly(string description, Func<byte[]> bytes)
    {
        byte[] data = bytes();

        Assert.ThrowsAny<Exception>(() => TagUtils.FromBytes(data));
        Assert.True(_log.Errors.Count <= 101, $"{description}: {_log.Errors.Count} lines");
    }

    [Fact]
    public void Empty_data_changes_nothing()
    {
        TagCompound tree = CreateCompound(new TagInt(1));

        Assert.False(TagUtils.PopulateFromBytes(tree, null));
        Assert.False(TagUtils.PopulateFromBytes(tree, []));
        Assert.Equal(1, tree.KeyCount);
    }

    static TagCompound CreateCompound(TagBase value)
    {
        var compound = new TagCompound();
        compound.SetTag("a", value);
        return compound;
    }

    static TagList CreateList(params TagBase[] tags)
    {
        var list = new TagList();
        foreach (TagBase tag in tags)
            list.Add(tag);
        return list;
    }

    static byte[] ParseHex(string bytes) => Convert.FromHexString(bytes.Replace(" ", ""));

    /// <summary>Creates a small file that unpacks to a text of many megabytes.</summary>
    static byte[] CreateCompressedText(int megabytes)
    {
        var bytes = new MemoryStream();
        bytes.WriteByte(1);
        using (var body = new BinaryWriter(new GZipStream(bytes, CompressionLevel.Fastest), Encoding.UTF8))
        {
            body.Write(ParseHex(Header)[1..]);
            body.Write((byte)TagType.String);
            body.Write("a");
            body.Write7BitEncodedInt(megabytes * 1024 * 1024);
            byte[] megabyte = new byte[1024 * 1024];
            for (int i = 0; i < megabytes; i++)
                body.Write(megabyte);
            body.Write((byte)TagType.End);
        }
        return bytes.ToArray();
    }
}

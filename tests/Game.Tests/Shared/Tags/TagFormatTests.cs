using System.IO.Compression;
using System.Text;

namespace Mirevale.Tests.Shared.Tags;

public sealed class TagFormatTests : IDisposable
{
    const string Start = "00 03 6E 62 74 02 ";

    readonly CollectedLog _log = new();
    readonly ISharedLogger _loggerBefore = Log.Logger;

    public TagFormatTests() => Log.Logger = _log;

    public void Dispose() => Log.Logger = _loggerBefore;

    public static readonly TheoryData<TagCompound, string> Bytes = new()
    {
        { new TagCompound(), "01" },
        { With(new TagInt(5)), "07 01 61 05 00 00 00 01" },
        { With(new TagByte(200)), "05 01 61 C8 01" },
        { With(new TagShort(-2)), "06 01 61 FE FF 01" },
        { With(new TagLong(1)), "08 01 61 01 00 00 00 00 00 00 00 01" },
        { With(new TagFloat(1.5f)), "09 01 61 00 00 C0 3F 01" },
        { With(new TagDouble(1.5)), "0A 01 61 00 00 00 00 00 00 F8 3F 01" },
        { With(new TagString("é")), "0B 01 61 02 C3 A9 01" },
        { With(new TagByteArray([7, 8])), "04 01 61 02 00 00 00 07 08 01" },
        { With(new TagVector2(1.5f, -2)), "0C 01 61 00 00 C0 3F 00 00 00 C0 01" },
        { With(new TagUUID(new UUID(1, 2, 3, 4))), "0D 01 61 01 00 00 00 02 00 00 00 03 00 00 00 04 00 00 00 01" },
        { With(new TagList()), "03 01 61 00 00 00 00 00 01" },
        { With(ListOf(new TagByte(1), new TagByte(2))), "03 01 61 05 02 00 00 00 01 02 01" },
        { With(ListOf(With(new TagByte(1)), new TagCompound())), "03 01 61 02 02 00 00 00 05 01 61 01 01 01 01" },
    };

    [Theory]
    [MemberData(nameof(Bytes))]
    public void Every_type_has_its_bytes_and_comes_back(TagCompound tree, string expected)
    {
        byte[] bytes = TagUtils.ToBytes(tree, compress: false);
        byte[] packed = TagUtils.ToBytes(tree, compress: true);

        Assert.Equal(Hex(Start + expected), bytes);
        Assert.Equal(1, packed[0]);
        foreach (TagCompound same in new[] { TagUtils.FromBytes(bytes), TagUtils.FromBytes(packed), (TagCompound)tree.Copy() })
            Assert.Equal(TagCompound.PrettyPrint(tree), TagCompound.PrettyPrint(same));
        Assert.Empty(_log.Errors);
    }

    [Theory]
    [InlineData("07 03 6E 62 74 02 05 01 61 09 01", "a: 9b", true, 0)]                        // any flag but 1 is plain
    [InlineData(Start + "05 01 61 01 05 01 62 02 05 01 61 03 01", "a: 3b b: 2b", true, 0)]    // a name that occurs twice
    [InlineData(Start + "00 01 61 05 01 62 02 01", "b: 2b", false, 1)]                        // a type that doesn't exist
    [InlineData(Start + "04 01 61 FF FF FF FF 05 01 62 02 01", "b: 2b", false, 1)]            // a negative length
    [InlineData(Start + "04 01 61 FF FF FF 00 05 01 62 02 01", "b: 2b", false, 1)]            // a length beyond the end
    [InlineData(Start + "03 01 61 05 00 00 00 7F 05 01 62 02 01", "b: 2b", false, 1)]         // a count beyond the end
    [InlineData(Start + "05 01 61 02 01 05 01 62 02 01", "a: 2b", false, 0)]                  // an end that comes too early
    [InlineData("00 03 6E 62 74 05 07", "old: 1b", false, 0)]                                 // the root is no compound
    public void Reading_skips_what_it_cannot_read(string bytes, string expected, bool isWhole, int errors)
    {
        var tree = new TagCompound();
        tree.SetBool("old", true);

        Assert.True(TagUtils.PopulateFromBytes(tree, Hex(bytes), out bool hasReadAll));

        Assert.Equal(isWhole, hasReadAll);
        Assert.Equal($"Compound {{ {expected} }}", string.Join(' ', TagCompound.PrettyPrint(tree).Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries)));
        Assert.Equal(errors, _log.Errors.Count(line => line.StartsWith("Error reading TagCompound: ")));
    }

    public static readonly TheoryData<string, Func<byte[]>> Hostile = new()
    {
        { "nothing but the flag", () => [0] },
        { "cut off", () => Hex(Start + "05 01 61") },
        { "zeros", () => [.. Hex(Start), .. new byte[10 * 1024 * 1024]] },
        { "too deep", () => [.. Hex(Start), .. Enumerable.Repeat<byte[]>([2, 0], 100_000).SelectMany(level => level)] },
        { "a list of two billion ends", () => Hex(Start + "03 00 01 FF FF FF 7F 01") },
        { "packed small, unpacked huge", () => Packed(100) },
    };

    [Theory]
    [MemberData(nameof(Hostile))]
    public void Broken_and_hostile_data_fail_soon(string what, Func<byte[]> bytes)
    {
        byte[] data = bytes();

        Assert.ThrowsAny<Exception>(() => TagUtils.FromBytes(data));
        Assert.True(_log.Errors.Count <= 101, $"{what}: {_log.Errors.Count} lines");
    }

    [Fact]
    public void No_bytes_change_nothing()
    {
        TagCompound tree = With(new TagInt(1));

        Assert.False(TagUtils.PopulateFromBytes(tree, null));
        Assert.False(TagUtils.PopulateFromBytes(tree, []));
        Assert.Equal(1, tree.KeyCount);
    }

    static TagCompound With(TagBase value)
    {
        var compound = new TagCompound();
        compound.SetTag("a", value);
        return compound;
    }

    static TagList ListOf(params TagBase[] tags)
    {
        var list = new TagList();
        foreach (TagBase tag in tags)
            list.Add(tag);
        return list;
    }

    static byte[] Hex(string bytes) => Convert.FromHexString(bytes.Replace(" ", ""));

    /// <summary>One text of so many megabytes.</summary>
    static byte[] Packed(int megabytes)
    {
        var bytes = new MemoryStream();
        bytes.WriteByte(1);
        using (var body = new BinaryWriter(new GZipStream(bytes, CompressionLevel.Fastest), Encoding.UTF8))
        {
            body.Write(Hex(Start)[1..]);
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

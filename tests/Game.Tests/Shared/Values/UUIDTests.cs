namespace Mirevale.Tests.Shared.Values;

public class UUIDTests
{
    static readonly UUID Example = new(1, 2, 3, 4);

    [Theory]
    [InlineData("00000001-0002-0000-0300-000004000000", true)]
    [InlineData(" {00000001-0002-0000-0300-000004000000} ", true)]
    [InlineData("00000001000200000300000004000000", true)]
    [InlineData("xyz", false)]
    [InlineData(null, false)]
    public void Parses_every_common_format(string? text, bool valid)
    {
        Assert.Equal(valid, UUID.FromString(text, out UUID value));
        Assert.Equal(valid ? Example : UUID.Empty, value);
    }

    [Fact]
    public void Text_and_bytes_hold_the_same_value()
    {
        var stream = new MemoryStream();
        Example.Write(new BinaryWriter(stream));

        Assert.Equal("00000001-0002-0000-0300-000004000000", Example.ToString());
        Assert.Equal(new Guid(stream.ToArray()).ToString(), Example.ToString());
        stream.Position = 0;
        Assert.Equal(Example, UUID.Read(new BinaryReader(stream)));
    }

    [Fact]
    public void Equal_seeds_give_equal_ids()
    {
        Assert.Equal(UUID.NewDeterministic(new Random(7)), UUID.NewDeterministic(new Random(7)));
        Assert.NotEqual(UUID.New(), UUID.New());
    }
}

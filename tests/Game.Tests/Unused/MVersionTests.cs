using Mirevale.Unused;

namespace Mirevale.Tests.Unused;

public class MVersionTests
{
    [Theory]
    [InlineData("1.10.0", "1.9.9", 1)]
    [InlineData("1.99.99", "2.0.0", -1)]
    [InlineData("01.002.3", "1.2.3", 0)]
    public void Later_versions_are_greater(string a, string b, int expected)
    {
        MVersion first = new(a), second = new(b);

        Assert.Equal(expected, first.CompareTo(second));
        Assert.Equal((expected > 0, expected < 0, expected == 0), (first > second, first < second, first == second));
        Assert.Equal(expected == 0, first.ToString() == second.ToString());
    }

    [Theory]
    [InlineData("1.2", " format x.x.x is not met!")]
    [InlineData("1.2.3.4", " format x.x.x is not met!")]
    [InlineData("1..3", "!")]
    [InlineData("1.a.3", "!")]
    public void Invalid_versions_throw_exceptions(string text, string end) =>
        Assert.Equal($"Can't parse version from string: '{text}'{end}", Assert.Throws<FormatException>(() => new MVersion(text)).Message);
}

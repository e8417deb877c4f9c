using static Mirevale.Unused.Effects.ShaderUtils;

namespace Mirevale.Tests.Unused;

public class PackerTests
{
    [Fact]
    public void Values_are_packed_into_24_bits()
    {
        Assert.Equal(31 + (63 << 6) + (0 << 12) + (15 << 18), Packer.ToFloat(0.5f, 2, -1, 0.25f));
        Assert.Equal(127 + (255 << 8) + (63 << 16), Packer.ToFloat(0.5f, 1, 0.25f));
        Assert.Equal(2047 + (1023 << 12), Packer.ToFloat(0.5f, 0.25f));
        Assert.Equal(0xFFFFFF, Packer.ToFloat(Vector4.One));
    }
}

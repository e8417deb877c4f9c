using Mirevale.Ui.Media;

namespace Mirevale.Tests.Ui.Media;

public class TextureUtilsTests
{
    [Fact]
    public void Icons_show_the_centre_of_a_picture()
    {
        using var wide = new Texture(300, 200);
        for (int i = 0; i < wide.Pixels.Length; i++)
            wide.Pixels[i] = i % 300 is >= 50 and < 250 ? 0x00FF0000u : 0xFF00FF00u;
        using Texture icon = TextureUtils.CropAndResize(wide, 64);
        Assert.Equal((64, 64), (icon.Width, icon.Height));
        Assert.All(icon.Pixels, pixel => Assert.Equal(0xFFFF0000u, pixel));
    }
}

using Mirevale.Unused.Effects;

namespace Mirevale.Tests.Unused.Effects;

public class LinearGradientTests
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);

    /// <summary>The expected amount of blue at the left edge, in the centre and at the right edge, in percent.</summary>
    [Theory]
    [InlineData(0, 0, 1, 0, 50, 100)]
    [InlineData(180, 0, 1, 100, 50, 0)]
    [InlineData(0, 0.5f, 1.5f, 0, 0, 50)]
    [InlineData(0, -0.5f, 0.5f, 50, 100, 100)]
    public void Animated_keys_color_an_image_even_from_outside(float angle, float first, float second, int left, int middle, int right)
    {
        using var host = new HeadlessHost(new());
        Loop.Begin(host);
        var keys = new AnimatableGradient { Color_Value_0 = Red, Color_Value_1 = Blue };
        var image = new Image();
        Scenes.Active.Add(new("camera") { new Camera() });
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("image") { image, keys, new LinearGradientUI { Image = image, Config = new() { Angle = angle, Animatable = keys } } } });
        Loop.Frame(1);
        (keys.Color_Time_0, keys.Color_Time_1) = (first, second);
        Loop.Frame(1);

        using Texture screenshot = App.Capture();
        int[] blue = [.. new[] { 1, screenshot.Width / 2, screenshot.Width - 2 }.Select(x => (int)MathF.Round(Color.Unpack(screenshot.Pixels[x]).B * 100))];
        Assert.All(blue.Zip([left, middle, right]), static pair => Assert.InRange(pair.First, pair.Second - 1, pair.Second + 1));
    }
}

using Mirevale.Effects;

namespace Mirevale.Tests.Effects;

public class SpriteRadialFillTests
{
    /// <summary>`expected` has a digit for each of eight directions, counter-clockwise from the right.</summary>
    [Theory]
    [InlineData(-90, 0.25f, false, "11000000")]
    [InlineData(-90, 0.25f, true, "00000011")]
    [InlineData(90, 0.5f, false, "00001111")]
    [InlineData(0, 1.2f, false, "11111111")]
    [InlineData(0, 0, false, "00000000")]
    public void Only_the_slice_is_visible(float start, float fill, bool mirror, string expected)
    {
        using var host = new HeadlessHost(new());
        Loop.Begin(host);
        var disc = new SpriteVisual { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Shader = Assets.Get<Shader>("FX/RadialFill") };
        var slice = new SpriteRadialFill { SpriteRend = disc };
        Scenes.Active.Add(new("camera") { new Camera { Size = 0.6f, Background = new(0, 0, 0) } });
        Scenes.Active.Add(new("disc") { disc, slice });
        slice.Set(start, fill, mirror);
        Loop.Frame(1);
        using Texture screenshot = App.Capture();
        Assert.Equal(expected, string.Concat(Enumerable.Range(0, 8).Select(i => IsVisible(screenshot, i * 45 + 22) ? '1' : '0')));
    }

    static bool IsVisible(Texture screenshot, float angle)
    {
        Vector2 position = new Vector2(screenshot.Width, screenshot.Height) / 2 + Geometry.Direction(angle) * screenshot.Height * 0.3f;
        return screenshot.Pixels[(int)position.Y * screenshot.Width + (int)position.X] == Color.White.Packed;
    }
}

using Mirevale.Effects;

namespace Mirevale.Tests.Effects;

public class SpriteRadialFillTests
{
    /// <summary>Which of eight directions are lit, from the right counter-clockwise.</summary>
    [Theory]
    [InlineData(-90, 0.25f, false, "11000000")]
    [InlineData(-90, 0.25f, true, "00000011")]
    [InlineData(90, 0.5f, false, "00001111")]
    [InlineData(0, 1.2f, false, "11111111")]
    [InlineData(0, 0, false, "00000000")]
    public void A_slice_of_a_white_disc_is_lit(float start, float fill, bool mirror, string expected)
    {
        using var host = new HeadlessHost(new());
        Loop.Begin(host);
        var disc = new SpriteVisual { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Shader = Assets.Get<Shader>("FX/RadialFill") };
        var slice = new SpriteRadialFill { SpriteRend = disc };
        Scenes.Active.Add(new("camera") { new Camera { Size = 0.6f, Background = new(0, 0, 0) } });
        Scenes.Active.Add(new("disc") { disc, slice });
        slice.Set(start, fill, mirror);
        Loop.Frame(1);
        using Texture picture = App.Capture();
        Assert.Equal(expected, string.Concat(Enumerable.Range(0, 8).Select(i => IsLit(picture, i * 45 + 22) ? '1' : '0')));
    }

    static bool IsLit(Texture picture, float angle)
    {
        Vector2 at = new Vector2(picture.Width, picture.Height) / 2 + Geometry.Direction(angle) * picture.Height * 0.3f;
        return picture.Pixels[(int)at.Y * picture.Width + (int)at.X] == Color.White.Packed;
    }
}

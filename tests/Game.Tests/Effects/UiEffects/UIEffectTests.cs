using Mirevale.Effects.UiEffects;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Effects.UiEffects;

public class UIEffectTests
{
    [Fact]
    public void Buttons_shine_repeatedly_unless_disabled()
    {
        using var host = new HeadlessHost(new());
        Loop.Begin(host);
        MButton button = UiKit.Button("", Palette.Sun).Sized(400).Shining();
        Scenes.Active.Add(new("camera") { new Camera() });
        Scenes.Active.Add(new("canvas") { new Canvas(), new Row { Align = Anchor.Center }, button.Object });
        UIEffectAnimator shine = button.UIEffectAnimator!;
        (shine.Delay, shine.Duration) = (2, 1);
        shine.SetStartDelay(0.5f);
        uint yellow = GetCenterColor(after: 0.4f);
        Assert.Equal(Palette.Sun.Packed, yellow);
        Assert.NotEqual(yellow, GetCenterColor(after: 0.6f));
        Assert.Equal(yellow, GetCenterColor(after: 0.6f));
        Assert.Equal(0, AllocationMeter.MeasureBytesPerFrame());   // takes 1.2 s
        Assert.NotEqual(yellow, GetCenterColor(after: 1.25f));

        button.SetInteractiable(false);
        Assert.Equal(0, shine.UIEffect.Position);
        uint grey = GetCenterColor(after: 0.1f);
        for (int i = 0; i < 40; i++)
            Assert.Equal(grey, GetCenterColor(after: 0.1f));
    }

    [Theory]
    [InlineData(10, 17.63f)]
    [InlineData(-10, -17.63f)]
    [InlineData(90, 0)]
    public void Slanting_moves_two_opposite_corners(float angle, float offset)
    {
        var skew = new UIEffect_Skew { FromAngle = true, SkewAngle = angle };
        Assert.Equal([0, -offset, 0, offset, 0], GetVertexOffsets(skew).Select(static vertexOffset => MathF.Round(vertexOffset.X, 2)));
    }

    [Fact]
    public void Single_vertices_can_be_moved()
    {
        var skew = new UIEffect_Skew { Skew = new(3, 4), VertexIndices = [1, 4], VertexOffsets = [new(1, new(1, 0)), new(2, new(0, 5))] };
        Assert.Equal([default, new(4, 4), new(0, 5), default, new(3, 4)], GetVertexOffsets(skew));
    }

    /// <summary>Returns how far the corners and the centre of an image move. The image is 100 units high.</summary>
    static IEnumerable<Vector2> GetVertexOffsets(UIEffect_Skew skew)
    {
        Loop.Begin();
        skew.Image = new();
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("image") { UiRect.At(Anchor.Center, new(300, 100)), skew.Image, skew } });
        Box area = skew.Get<UiRect>()!.Rect;
        Vector2[] corners = [area.Low, new(area.Low.X, area.High.Y), area.High, new(area.High.X, area.Low.Y), area.Center];
        List<WideVertex> vertices = [.. corners.Select(static corner => new WideVertex { Position = corner })];
        skew.ModifyVertices(vertices);
        return vertices.Zip(corners, static (vertex, corner) => vertex.Position - corner);
    }

    static uint GetCenterColor(float after)
    {
        Loop.Frame((int)MathF.Round(after * 60));
        using Texture screenshot = App.Capture();
        return screenshot.Pixels[screenshot.Height / 2 * screenshot.Width + screenshot.Width / 2];
    }
}

using Mirevale.Effects.UiEffects;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Effects.UiEffects;

public class UIEffectTests
{
    [Fact]
    public void A_light_runs_over_a_button_again_and_again_and_rests_while_it_cannot_be_used()
    {
        using var host = new HeadlessHost(new());
        Loop.Begin(host);
        MButton button = UiKit.Button("", Palette.Sun).Sized(400).Shining();
        Scenes.Active.Add(new("camera") { new Camera() });
        Scenes.Active.Add(new("canvas") { new Canvas(), new Row { Align = Anchor.Center }, button.Object });
        UIEffectAnimator shine = button.UIEffectAnimator!;
        (shine.Delay, shine.Duration) = (2, 1);
        shine.SetStartDelay(0.5f);
        uint yellow = Middle(after: 0.4f);
        Assert.Equal(Palette.Sun.Packed, yellow);
        Assert.NotEqual(yellow, Middle(after: 0.6f));
        Assert.Equal(yellow, Middle(after: 0.6f));
        Assert.Equal(0, Garbage.OfAFrame());   // goes on for 1.2 s
        Assert.NotEqual(yellow, Middle(after: 1.25f));

        button.SetInteractiable(false);
        Assert.Equal(0, shine.UIEffect.Position);
        uint grey = Middle(after: 0.1f);
        for (int i = 0; i < 40; i++)
            Assert.Equal(grey, Middle(after: 0.1f));
    }

    [Theory]
    [InlineData(10, 17.63f)]
    [InlineData(-10, -17.63f)]
    [InlineData(90, 0)]
    public void A_slant_moves_two_corners_and_in_a_plate_of_nine_pieces_all_between_them(float angle, float way)
    {
        var skew = new UIEffect_Skew { FromAngle = true, SkewAngle = angle };
        Assert.Equal([0, -way, 0, way, 0], Moved(skew).Select(static moved => MathF.Round(moved.X, 2)));
    }

    [Fact]
    public void Single_vertices_move_by_what_is_said_of_them()
    {
        var skew = new UIEffect_Skew { Skew = new(3, 4), VertexIndices = [1, 4], VertexOffsets = [new(1, new(1, 0)), new(2, new(0, 5))] };
        Assert.Equal([default, new(4, 4), new(0, 5), default, new(3, 4)], Moved(skew));
    }

    /// <summary>How far: the corners of an image that is 100 high, and its middle.</summary>
    static IEnumerable<Vector2> Moved(UIEffect_Skew skew)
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

    static uint Middle(float after)
    {
        Loop.Frame((int)MathF.Round(after * 60));
        using Texture picture = App.Capture();
        return picture.Pixels[picture.Height / 2 * picture.Width + picture.Width / 2];
    }
}

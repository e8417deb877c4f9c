using Mirevale.Unused.Numbers;

namespace Mirevale.Tests.Core.Numbers;

public class GeometryTests
{
    [Theory]
    [InlineData(-1, 3, 0, 0)]
    [InlineData(9, 3, 4, 0)]
    [InlineData(1, 3, 1, 0)]
    public void Finds_the_nearest_point_on_a_segment(float x, float y, float nearestX, float nearestY) =>
        Assert.Equal(new Vector2(nearestX, nearestY), MMath.ProjectOnSegment(new(0, 0), new(4, 0), new(x, y)));

    [Fact]
    public void Segments_can_be_points() => Assert.Equal(5, MMath.DistanceToSegment(new(1, 1), new(1, 1), new(4, 5)));

    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(0, 4, 2)]
    public void Calculates_the_area_of_a_triangle(float x, float y, float area) => Assert.Equal(area, MMath.TriangleArea(new(0, 0), new(1, 0), new(x, y)));

    [Theory]
    [InlineData(0, 10, 0, 1, 5, 0.5f)]
    [InlineData(0, 10, 0, 1, -5, 0)]
    [InlineData(0, 10, 0, 1, 15, 1)]
    [InlineData(10, 0, 0, 1, 10, 0)]
    [InlineData(3, 3, 7, 9, 3, 7)]
    public void Maps_one_range_to_another(float inX, float inY, float outX, float outY, float value, float expected) =>
        Assert.Equal(expected, new MinMaxMap { InputRange = new(inX, inY), OutputRange = new(outX, outY) }.Lerp(value));

    [Fact]
    public void Missing_objects_count_towards_the_weighted_centre()
    {
        var center = new WeightedCenter
        {
            Transforms = [new() { Transform = new SceneObject("A", position: new(1, 0)), Weight = 2 }, new() { Weight = 2 }],
        };

        Assert.Equal(new Vector2(0.5f, 0), center.GetWeightedCenter());
        Assert.Equal(default, new WeightedCenter().GetWeightedCenter());
    }

    [Fact]
    public void UI_elements_can_be_positioned_and_measured_in_pixels()
    {
        Loop.Begin(new BareHost { Size = new(2560, 1440) });
        var element = new UiRect();
        Scenes.Active.Add(new SceneObject { new Canvas(), new SceneObject { element } });

        element.ApplyLocation(new() { AnchorMax = new(1, 0), AnchoredPosition = new(0, 50), SizeDelta = new(-80, 20) });
        Assert.Equal(new Box(new(80, 80), new(2480, 120)), element.GetWorldCornersAsRect());
        Assert.Equal(new Vector2(1280, 120), Utils.LocalPointToWorld(element, new(0.5f, 7)));

        element.Anchor(0, 0, 1, 1);
        element.Offset(10, 20, -30, -40);
        Assert.Equal(new Box(new(20, 40), new(2500, 1360)), element.GetWorldCornersAsRect());
    }

    [Fact]
    public void Relative_paths_start_below_the_parent()
    {
        SceneObject c = new("C"), b = new("B") { c }, a = new("A") { b };

        Assert.Equal("B/C", c.GetPathRelativeTo(a));
        Assert.Equal("", a.GetPathRelativeTo(a));
        Assert.Equal("A/B", b.GetPathRelativeTo(c));
    }
}

namespace Mirevale.Tests.Core.Numbers;

public class BoundsTests
{
    [Theory]
    [InlineData(1, 0, 0, true)]        // they only touch
    [InlineData(1.0001f, 0, 0, false)]
    [InlineData(1.2f, 0, 45, true)]
    [InlineData(1.15f, 1.15f, 45, false)]   // an unrotated box around it would overlap
    public void Rotated_boxes_intersect_if_they_touch(float x, float y, float rotation, bool expected)
    {
        RotatedBounds2D a = new(default, new(1), 0), b = new(new(x, y), new(1), rotation);
        Assert.Equal((expected, expected), (a.Intersects(b), b.Intersects(a)));
    }

    [Fact]
    public void Expanding_a_box_keeps_its_rotation()
    {
        RotatedBounds2D box = new(new(3, 1), new(2, 1), 30), other = new(new(7, -2), new(1, 3), 0);
        box.Expand(other);
        Assert.Equal(30, box.rotation);
        Assert.All(other.GetCorners(), corner => Assert.True(new RotatedBounds2D(box.center, box.size + new Vector2(0.001f), 30).Contains(corner)));
        var inside = new Vector2(4, 0);
        Assert.Equal(0, Vector2.Distance(inside, box.LocalPositionPercentToWorld(box.GetLocalPositionPercent(inside))), 0.0001f);
    }
}

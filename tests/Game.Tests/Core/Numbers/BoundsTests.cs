namespace Mirevale.Tests.Core.Numbers;

public class BoundsTests
{
    [Theory]
    [InlineData(1, 0, 0, true)]        // they only touch
    [InlineData(1.0001f, 0, 0, false)]
    [InlineData(1.2f, 0, 45, true)]
    [InlineData(1.15f, 1.15f, 45, false)]   // the square around the turned one would overlap
    public void Boxes_meet_as_they_lie(float x, float y, float turned, bool meet)
    {
        RotatedBounds2D a = new(default, new(1), 0), b = new(new(x, y), new(1), turned);
        Assert.Equal((meet, meet), (a.Intersects(b), b.Intersects(a)));
    }

    [Fact]
    public void A_turned_box_grows_in_its_own_frame()
    {
        RotatedBounds2D box = new(new(3, 1), new(2, 1), 30), other = new(new(7, -2), new(1, 3), 0);
        box.Expand(other);
        Assert.Equal(30, box.rotation);
        Assert.All(other.GetCorners(), corner => Assert.True(new RotatedBounds2D(box.center, box.size + new Vector2(0.001f), 30).Contains(corner)));
        var inside = new Vector2(4, 0);
        Assert.Equal(0, Vector2.Distance(inside, box.LocalPositionPercentToWorld(box.GetLocalPositionPercent(inside))), 0.0001f);
    }
}

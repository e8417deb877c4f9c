namespace Mirevale.Tests.Core.Numbers;

public class SplineTests
{
    [Fact]
    public void New_curves_continue_in_a_straight_line()
    {
        var spline = new Spline();
        spline.Reset();
        Assert.Equal((new Vector2(1, 0), new Vector2(4, 0)), (spline.GetPoint(0), spline.GetPoint(1)));

        spline.AddCurve();

        Vector2 step = Vector2.Normalize(new(1, 1));
        Assert.Equal(2, spline.CurveCount);
        for (int i = 1; i <= 3; i++)
            Assert.Equal(0, Vector2.Distance(new Vector2(4, 0) + i * step, spline.GetControlPoint(3 + i)), 1e-5f);
        spline.RemoveCurve();
        Assert.Equal(4, spline.ControlPointCount);
    }

    [Fact]
    public void Positions_are_proportional_to_the_length()
    {
        var spline = new Spline { Points = [new(0, 0), new(1, 0), new(2, 0), new(3, 0)] };
        Assert.Equal(2.85f, spline.GetLength(), 1e-5f);

        spline.AddCurve();

        Assert.Equal(5.7f, spline.GetLength(), 1e-5f);
        Assert.Equal((1, 0), spline.GetCurveIndexAndLocalT(0.5f));
        Assert.Equal(new Vector2(3, 0), spline.GetPoint(0.5f));
        Assert.Equal(1.5f, spline.GetPoint(0.25f).X, 1e-4f);
        Assert.Equal(new Vector2(6, 0), spline.GetPoint(1));
    }

    [Fact]
    public void Splines_can_have_no_length() =>
        Assert.Equal(Vector2.One, new Spline { Points = [Vector2.One, Vector2.One, Vector2.One, Vector2.One] }.GetPoint(0.5f));
}

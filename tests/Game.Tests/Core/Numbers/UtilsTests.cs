using System.Globalization;
using static Mirevale.Core.Numbers.MUtils;

namespace Mirevale.Tests.Core.Numbers;

public class UtilsTests
{
    [Theory]
    [InlineData(190, -45, 45, 315)]
    [InlineData(30, -45, 45, 30)]
    [InlineData(-170, -45, 45, -45)]
    [InlineData(400, -45, 45, 400)]
    public void Clamps_angles_to_the_nearest_limits(float angle, float min, float max, float expected) =>
        Assert.Equal(expected, Utils.ClampAngle(angle, min, max));

    [Theory]
    [InlineData(-30, 330)]
    [InlineData(720, 0)]
    [InlineData(10, 10)]
    public void Converts_angles_to_a_single_turn(float angle, float expected) => Assert.Equal(expected, Utils.ClampAngle360(angle));

    [Theory]
    [InlineData(0, 0, 2, 2, 0, 2, 2, 0, true)]
    [InlineData(0, 0, 1, 1, 1, 1, 2, 0, true)]
    [InlineData(0, 0, 1, 1, 2, 0, 2, 5, false)]
    [InlineData(0, 0, 2, 0, 1, 0, 3, 0, false)]
    public void Detects_whether_segments_intersect(float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4, bool expected) =>
        Assert.Equal(expected, Utils.LineSegmentIntersection(new(x1, y1), new(x2, y2), new(x3, y3), new(x4, y4)));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 4)]
    [InlineData(3, 16)]
    [InlineData(-1, 2)]
    public void Squares_a_number_repeatedly(int p, float expected) => Assert.Equal(expected, Utils.SimplePow(2, p));

    [Theory]
    [InlineData(0b000, 0)]
    [InlineData(0b001, -1)]
    [InlineData(0b101, 2)]
    [InlineData(0b110, 1)]
    public void Finds_the_lowest_layer(uint mask, int expected) => Assert.Equal(expected, Utils.ToSingleLayer(new LayerSet(mask)));

    [Theory]
    [InlineData(0, "0 B")]
    [InlineData(1023, "1023 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(1048576, "1 MB")]
    [InlineData(ulong.MaxValue, "16 EB")]
    public void Formats_file_sizes(ulong bytes, string expected)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(expected, Utils.FormatBytes(bytes));
    }

    [Fact]
    public void The_same_seed_always_returns_the_same_GUID() => Assert.Equal("98500190-d23c-b04f-d696-3f7d28e17f72", Utils.GuidFromSeed("abc").ToString());

    [Theory]
    [InlineData("Props (12)", 12)]
    [InlineData("(1) Props ( 7 )", 7)]
    [InlineData("Props ()", null)]
    [InlineData("Props )12(", null)]
    [InlineData("Props", null)]
    public void Reads_the_number_in_a_name(string name, int? expected) => Assert.Equal(expected, Utils.ExtractNumberFromName(name, '(', ')'));

    [Fact]
    public void Colour_channels_change_independently() =>
        Assert.Equal(new Color(0.25f, 1, 0.5f, 0), Utils.MoveTowards(new(0, 0.9f, 0.75f, 0), new(1, 1, 0, 0), 0.25f));

    [Theory]
    [InlineData(1, 1.0000001f, CompareOperation.Equals, true)]
    [InlineData(1, 1.01f, CompareOperation.Equals, false)]
    [InlineData(1, 1.01f, CompareOperation.EqualOrLess, true)]
    [InlineData(2, 2, CompareOperation.EqualOrGreater, true)]
    [InlineData(2, 2, CompareOperation.Greater, false)]
    [InlineData(2, 2, CompareOperation.None, false)]
    public void Compares_numbers(float a, float b, CompareOperation operation, bool expected) => Assert.Equal(expected, Operation(a, b, operation));

    [Theory]
    [InlineData(100, 50, RoundingDirection.Up, 150)]
    [InlineData(120, 50, RoundingDirection.Up, 150)]
    [InlineData(120, 50, RoundingDirection.Down, 100)]
    [InlineData(7, 0, RoundingDirection.Up, 8)]
    [InlineData(-120, 50, RoundingDirection.Down, -100)]
    public void Rounds_to_multiples(int amount, int rounding, RoundingDirection direction, int expected) =>
        Assert.Equal(expected, RoundToPrecision(amount, rounding, direction));

    [Theory]
    [InlineData(-5, 1, 1, 0, true, 0, 1)]
    [InlineData(5, 1, 1, 0, true, 0, 1)]
    [InlineData(-5, 3, 1, 0, false, 0, 3)]
    [InlineData(1, 1, 1, 1, true, 0, 0)]
    public void Finds_where_a_line_enters_a_rectangle(float x, float y, float dx, float dy, bool expected, float expectedX, float expectedY)
    {
        Assert.Equal(expected, Intersect_RectVsRay(new(x, y), new(dx, dy), new Box(new(0, 0), new(2, 2)), out Vector2 point));
        Assert.Equal(new Vector2(expectedX, expectedY), point);
    }

    [Fact]
    public void Converts_rectangles_to_corners_and_back()
    {
        var rect = new Box(new(1, 2), new(3, 5));
        Vector2[] corners = new Vector2[4];
        RectToCorners(rect, corners);

        Assert.Equal([new(1, 2), new(1, 5), new(3, 5), new(3, 2)], corners);
        Assert.Equal(rect, CornersToRect(corners));

        using var lines = new EngineLogRecorder();
        RectToCorners(rect, new Vector2[3]);
        Assert.Single(lines.Errors);
    }
}

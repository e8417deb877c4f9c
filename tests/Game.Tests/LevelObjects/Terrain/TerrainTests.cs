using Mirevale.LevelObjects.Terrain;

namespace Mirevale.Tests.LevelObjects.Terrain;

public class TerrainTests
{
    /// <summary>Turf stops at a wall, and hangs over a corner.</summary>
    [Theory]
    [InlineData("0,0 8,0 8,-3 0,-3", "corner 0 to 8 corner")]
    [InlineData("0,-3 8,-3 8,0 0,0", "corner 0 to 8 corner")]
    [InlineData("0,0 4,0 4,1 8,1 8,-3 0,-3", "corner 0 to 4 wall, corner 4 to 8 corner")]
    [InlineData("0,0 4,0 6,2 8,2 8,-3 0,-3", "corner 0 to 8 corner")]
    [InlineData("0,0 4,0 5,2 8,2 8,-3 0,-3", "corner 0 to 4 wall, corner 5 to 8 corner")]
    [InlineData("0,0 2,0 2,-1 6,-1 6,0 8,0 8,-3 0,-3", "corner 0 to 2 corner, wall 2 to 6 wall, corner 6 to 8 corner")]
    [InlineData("0,0 8,0 8,-1 2,-1 2,-2 8,-2 8,-3 0,-3", "corner 0 to 8 corner, wall 2 to 8 corner")]
    public void Turf_lies_where_one_can_stand(string outline, string expected)
    {
        Assert.Equal(expected, Describe(TurfRun.FindRuns([.. Points(outline)])));
    }

    /// <summary>Above a block from 0 to 8 whose upper edge lies at 0.</summary>
    [Theory]
    [InlineData("2,0 2,2 4,2 4,0", "corner 0 to 2 wall, wall 4 to 8 corner")]
    [InlineData("-2,0 -2,2 4,2 4,0", "wall 4 to 8 corner")]
    [InlineData("-2,-2 -2,0 0,0 0,-2", "wall 0 to 8 corner")]
    [InlineData("8,-2 8,1 10,1 10,-2", "corner 0 to 8 wall")]
    [InlineData("2,1 2,2 4,2 4,1", "corner 0 to 8 corner")]
    [InlineData("-1,0 -1,1 9,1 9,0", "")]
    [InlineData("2,-1 2,0 4,0 4,-1", "corner 0 to 8 corner")]
    [InlineData("2,-1 2,0 4,0 4,-1", "corner 0 to 2 wall, wall 4 to 8 corner", true)]
    public void Turf_makes_room_for_what_is_built_on_it(string solid, string expected, bool isBefore = false)
    {
        TurfRun edge = Assert.Single(TurfRun.FindRuns([.. Points("0,0 8,0 8,-3 0,-3")]));
        Assert.Equal(expected, Describe(edge.Subtract([.. Points(solid)], isBefore)));
    }

    [Fact]
    public void Its_place_can_be_taken_into_its_points_without_moving_it()
    {
        Loop.Begin();
        Terrain2D ground = Place("2,0 4,0 4,2");
        ground.Object.Position = new(10, 0);
        ground.OriginToGeometry();
        Assert.Equal(Points("-1,-1 1,-1 1,1"), ground.Points);
        Assert.Equal(new Vector2(13, 1), ground.Object.Position);

        ground.Object.Scale = new(2, 3);
        ground.ApplyScale();
        Assert.Equal(Points("-2,-3 2,-3 2,3"), ground.Points);
        Assert.Equal(Vector2.One, ground.Object.Scale);

        ground.Object.LocalAngle = 90;
        ground.ApplyRotation();
        Assert.Equal(0, ground.Object.LocalAngle);
        Assert.InRange(Vector2.Distance(new(16, -1), ground.GetPointWorld(0)), 0, 0.001f);
    }

    [Fact]
    public void It_stops_what_falls_on_it_and_is_seen_from_three_points_on()
    {
        Loop.Begin();
        Terrain2D ground = Place("0,0 10,5 10,-1 0,-1");
        Assert.True(Physics.Raycast(new(4, 9), new(0, -1), 20, Layers.Set("ground"), out RayHit hit));
        Assert.Equal(2, hit.Point.Y, 0.01f);

        ground.SavePoints();
        ground.Points = [new(0, 0), new(1, 0)];
        ground.SetPointsDirty();
        Assert.All(Seen(), visual => Assert.False(visual.Enabled));
        ground.LoadPoints();
        Assert.All(Seen(), visual => Assert.True(visual.Enabled));

        List<Visual> Seen()
        {
            var seen = new List<Visual>();
            ground.GetAll(seen);
            Assert.NotEmpty(seen);
            return seen;
        }
    }

    static Terrain2D Place(string points)
    {
        var ground = Assets.Get<Template>("Prefabs/Terrain/Default")!.Create<Terrain2D>();
        ground.Points = Points(points);
        ground.SetPointsDirty();
        return ground;
    }

    static List<Vector2> Points(string text) => [.. text.Split(' ').Select(static point => point.Split(',')).Select(static xy => new Vector2(int.Parse(xy[0]), int.Parse(xy[1])))];

    static string Describe(IEnumerable<TurfRun> runs)
    {
        return string.Join(", ", runs.OrderBy(run => run.Left.X).Select(run => $"{End(run.HasLeftEnd)} {run.Left.X} to {run.Right.X} {End(run.HasRightEnd)}"));

        static string End(bool isCorner) => isCorner ? "corner" : "wall";
    }
}

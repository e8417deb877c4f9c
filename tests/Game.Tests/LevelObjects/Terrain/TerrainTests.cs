using Mirevale.LevelObjects.Terrain;

namespace Mirevale.Tests.LevelObjects.Terrain;

public class TerrainTests
{
    /// <summary>Turf stops at walls and hangs over corners.</summary>
    [Theory]
    [InlineData("0,0 8,0 8,-3 0,-3", "corner 0 to 8 corner")]
    [InlineData("0,-3 8,-3 8,0 0,0", "corner 0 to 8 corner")]
    [InlineData("0,0 4,0 4,1 8,1 8,-3 0,-3", "corner 0 to 4 wall, corner 4 to 8 corner")]
    [InlineData("0,0 4,0 6,2 8,2 8,-3 0,-3", "corner 0 to 8 corner")]
    [InlineData("0,0 4,0 5,2 8,2 8,-3 0,-3", "corner 0 to 4 wall, corner 5 to 8 corner")]
    [InlineData("0,0 2,0 2,-1 6,-1 6,0 8,0 8,-3 0,-3", "corner 0 to 2 corner, wall 2 to 6 wall, corner 6 to 8 corner")]
    [InlineData("0,0 8,0 8,-1 2,-1 2,-2 8,-2 8,-3 0,-3", "corner 0 to 8 corner, wall 2 to 8 corner")]
    public void Turf_grows_where_figures_can_stand(string outline, string expected)
    {
        Assert.Equal(expected, Describe(TurfRun.FindRuns([.. Points(outline)])));
    }

    /// <summary>The ground reaches from 0 to 8, with its top at a height of 0.</summary>
    [Theory]
    [InlineData("2,0 2,2 4,2 4,0", "corner 0 to 2 wall, wall 4 to 8 corner")]
    [InlineData("-2,0 -2,2 4,2 4,0", "wall 4 to 8 corner")]
    [InlineData("-2,-2 -2,0 0,0 0,-2", "wall 0 to 8 corner")]
    [InlineData("8,-2 8,1 10,1 10,-2", "corner 0 to 8 wall")]
    [InlineData("2,1 2,2 4,2 4,1", "corner 0 to 8 corner")]
    [InlineData("-1,0 -1,1 9,1 9,0", "")]
    [InlineData("2,-1 2,0 4,0 4,-1", "corner 0 to 8 corner")]
    [InlineData("2,-1 2,0 4,0 4,-1", "corner 0 to 2 wall, wall 4 to 8 corner", true)]
    public void Turf_makes_room_for_buildings(string solid, string expected, bool isInFront = false)
    {
        TurfRun edge = Assert.Single(TurfRun.FindRuns([.. Points("0,0 8,0 8,-3 0,-3")]));
        Assert.Equal(expected, Describe(edge.Subtract([.. Points(solid)], isInFront)));
    }

    [Fact]
    public void Applying_the_transform_to_the_points_does_not_move_the_terrain()
    {
        Loop.Begin();
        Terrain2D ground = CreateTerrain("2,0 4,0 4,2");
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
    public void Terrain_is_solid_and_needs_three_points_to_be_visible()
    {
        Loop.Begin();
        Terrain2D ground = CreateTerrain("0,0 10,5 10,-1 0,-1");
        Assert.True(Physics.Raycast(new(4, 9), new(0, -1), 20, Layers.CreateSet("ground"), out RayHit hit));
        Assert.Equal(2, hit.Point.Y, 0.01f);

        ground.SavePoints();
        ground.Points = [new(0, 0), new(1, 0)];
        ground.SetPointsDirty();
        Assert.All(GetVisuals(), visual => Assert.False(visual.Enabled));
        ground.LoadPoints();
        Assert.All(GetVisuals(), visual => Assert.True(visual.Enabled));

        List<Visual> GetVisuals()
        {
            var visuals = new List<Visual>();
            ground.GetAll(visuals);
            Assert.NotEmpty(visuals);
            return visuals;
        }
    }

    static Terrain2D CreateTerrain(string points)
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

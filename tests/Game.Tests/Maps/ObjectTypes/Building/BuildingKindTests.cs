using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps;
using Mirevale.Maps.ObjectTypes.Building;
using Mirevale.Maps.Objects;

namespace Mirevale.Tests.Maps.ObjectTypes.Building;

public class BuildingKindTests
{
    [Theory]
    [InlineData(0, 1, 3, 4, 4, 6, 8, 8)]
    [InlineData(3, 1, 0, 4, 4, 6, 8, 8)]
    [InlineData(-2, 5, -2, 5, -3, 11, 2, 2)]
    public void A_block_covers_the_cells_between_two_corners(int startX, int startY, int endX, int endY, float x, float y, float width, float height)
    {
        using Play play = Play.Start();
        var block = Create<MO_Block>(NewMap(), "Ground_0");
        block.Set((startX, startY), (endX, endY));
        play.Frames(2);
        Assert.Equal(Box.FromCenter(new(x, y), new(width, height)), block.GetBounds());
        Assert.Equal(Box.FromCenter(new(x, y), new(width, height)), block.Get<Collider>()!.Bounds);
    }

    [Fact]
    public void A_shape_falls_if_it_may_and_turf_grows_below_one_that_can_leave()
    {
        using Play play = Play.Start();
        Map map = NewMap();
        var ground = Create<MO_Block>(map, "Ground_0");
        ground.Object.Scale = new(10, 1);
        MO_Mesh[] shapes = [.. new[] { "Circle_0", "Triangle_1", "Ice_0", "Triangle_0" }.Select((kind, i) => Create<MO_Mesh>(map, kind, new(9 * i - 9, 2)))];
        (shapes[1].PhysicsEnabled.Value, shapes[1].Mass.Value) = (true, 30);
        (shapes[2].PhysicsEnabled.Value, shapes[2].GravityEnabled.Value) = (true, false);
        (shapes[3].PhysicsEnabled.Value, shapes[3].HasCollision!.Value) = (true, false);
        Assert.Equal([false, true, true, true], shapes.Select(static shape => shape.Mass.ShouldDisplayInEditor()));
        shapes[1].SetPosition(new(0, 6));
        play.Frames(2);
        map.OnStartGame();
        play.Wait(2);
        Assert.Equal([null, 30, 5, 5], shapes.Select(static shape => shape.Get<Body>()?.Mass));
        Assert.Equal([2, 2, 2, 2], shapes.Select(static shape => MathF.Round(shape.Object.Position.Y, 1)));
        Assert.InRange(ground.Get<Block>()!.Turf.Bounds.High.X, 9, 10);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(42, 42)]
    [InlineData(1000, 300)]
    public void A_sign_is_written_as_large_as_allowed(int wanted, int size)
    {
        using Play play = Play.Start();
        var sign = Create<MO_Text>(NewMap(), "Text");
        Assert.Equal(("Text", 10, 100), (sign.Text.Value, sign.FontSize.Value, sign.Label.FontSize));
        (sign.Text.Value, sign.FontSize.Value) = ("Jump!", wanted);
        Assert.Equal(("Jump!", size * 10), (sign.Label.Text, sign.Label.FontSize));
    }

    /// <summary>It pressed on the pipe ever harder, until it was shot out of it, or everything in the map was nowhere.</summary>
    [Fact]
    public void A_box_that_stands_in_a_pipe_stays_there()
    {
        using Play play = Play.Start();
        play.PlayMap("""
            { "Type": 60, "Pos": "vec2(-30,0)" }, { "Type": 4, "Pos": "vec2(-50,0)" }, { "Type": 31, "Pos": "vec2(120,-1)", "Scale": "vec2(6,1)" }, { "Type": 47, "Pos": "vec2(120.0055,0)", "Properties": [{ "Property": "'Flipped'", "Value": true }] },
            { "Type": 50, "Pos": "vec2(120.2197,1.423)", "Rot": 45, "Scale": "vec2(0.55,0.755)", "Properties": [{ "Property": "'Flipped'", "Value": true }] }
            """);
        play.Wait(2);
        Assert.InRange(Map.inst!.Objects.Find(static o => o.Info.Type == MapObjectType.MilitaryBox)!.GetBounds().Center.X, 119, 121);
    }

    static Map NewMap()
    {
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        return map;
    }

    static T Create<T>(Map map, string kind, Vector2 at = default) where T : MapObject
    {
        var thing = (T)map.CreateObject(Assets.Get<SO_MapObjectInfo>("Content/MapEditor/MapObjects/" + kind)!, UUID.New());
        thing.SetPosition(at);
        return thing;
    }
}

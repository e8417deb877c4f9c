using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Building;

namespace Mirevale.Tests.Maps.ObjectTypes.Building;

public class BuildingObjectTests
{
    [Theory]
    [InlineData(0, 1, 3, 4, 4, 6, 8, 8)]
    [InlineData(3, 1, 0, 4, 4, 6, 8, 8)]
    [InlineData(-2, 5, -2, 5, -3, 11, 2, 2)]
    public void Block_covers_the_cells_between_two_corners(int startX, int startY, int endX, int endY, float x, float y, float width, float height)
    {
        using Play play = Play.Start();
        var block = Create<MO_Block>(NewMap(), "Ground_0");
        block.Set((startX, startY), (endX, endY));
        play.Frames(2);
        Assert.Equal(Box.FromCenter(new(x, y), new(width, height)), block.GetBounds());
        Assert.Equal(Box.FromCenter(new(x, y), new(width, height)), block.Get<Collider>()!.Bounds);
    }

    [Fact]
    public void Shapes_with_physics_can_fall_and_leave_turf_below_them()
    {
        using Play play = Play.Start();
        Map map = NewMap();
        var ground = Create<MO_Block>(map, "Ground_0");
        ground.Object.Scale = new(10, 1);
        MO_Mesh[] shapes = [.. new[] { "Circle_0", "Triangle_1", "Ice_0", "Triangle_0" }.Select((type, i) => Create<MO_Mesh>(map, type, new(9 * i - 9, 2)))];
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
    public void Font_size_stays_within_its_limits(int requestedSize, int expectedSize)
    {
        using Play play = Play.Start();
        var text = Create<MO_Text>(NewMap(), "Text");
        Assert.Equal(("Text", 10, 100), (text.Text.Value, text.FontSize.Value, text.Label.FontSize));
        (text.Text.Value, text.FontSize.Value) = ("Jump!", requestedSize);
        Assert.Equal(("Jump!", expectedSize * 10), (text.Label.Text, text.Label.FontSize));
    }

    /// <summary>Overlapping objects mustn't push each other apart so hard that they fly off, or that their positions become NaN.</summary>
    [Fact]
    public void Box_inside_a_pipe_stays_there()
    {
        using Play play = Play.Start();
        play.PlayMap("""
            { "Type": 60, "Pos": "vec2(-30,0)" }, { "Type": 4, "Pos": "vec2(-50,0)" }, { "Type": 31, "Pos": "vec2(120,-1)", "Scale": "vec2(6,1)" }, { "Type": 47, "Pos": "vec2(120.0055,0)", "Properties": [{ "Property": "'Flipped'", "Value": true }] },
            { "Type": 50, "Pos": "vec2(120.2197,1.423)", "Rot": 45, "Scale": "vec2(0.55,0.755)", "Properties": [{ "Property": "'Flipped'", "Value": true }] }
            """);
        play.Wait(2);
        Assert.InRange(Map.inst!.Objects.Find(static mapObject => mapObject.Info.Type == MapObjectType.MilitaryBox)!.GetBounds().Center.X, 119, 121);
    }

    static Map NewMap()
    {
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        return map;
    }

    static T Create<T>(Map map, string type, Vector2 position = default) where T : MapObject
    {
        var mapObject = (T)map.CreateObject(Assets.Get<SO_MapObjectInfo>("Content/MapEditor/MapObjects/" + type)!, UUID.New());
        mapObject.SetPosition(position);
        return mapObject;
    }
}

using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.Maps.ObjectTypes.Forces;

public class ForceObjectTests
{
    const string Start = """{ "Type": 6, "Pos": "vec2(0,0)" },""";

    static readonly Vector2 ObjectPosition = new(40, 10);

    [Theory]
    [InlineData("0.0")]
    [InlineData("40.0")]
    public void Platform_moves_to_its_end_waits_and_returns(string angle)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""{{Start}} { "Type": 42, "Pos": "vec2(40,10)", "Rot": {{angle}} }""");
        SceneObject platform = Map.inst!.Objects[1].Object;
        play.Until(() => IsAt(5, 2));
        Assert.Equal(5.4, GameSystem.CurrentPlaytime, 0.05);
        play.Wait(0.4);
        Assert.True(IsAt(5, 2));
        play.Wait(0.2);
        Assert.False(IsAt(5, 2));
        play.Until(() => IsAt(0, 0));
        Assert.Equal(5.4 + 0.5 + 5.4, GameSystem.CurrentPlaytime, 0.1);

        bool IsAt(float x, float y) => Vector2.Distance(platform.Position, ObjectPosition + new Vector2(x, y)) < 0.01f;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_grabbable_platforms_can_be_held(bool isGrabbable)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""{{Start}} { "Type": 42, "Pos": "vec2(40,10)", "Properties": [{ "Property": "'IsGrabbable'", "Value": {{(isGrabbable ? "true" : "false")}} }] }""");
        SceneObject platform = Map.inst!.Objects[1].Object;
        foreach (float x in new[] { 0, 1.9f })
        {
            SController player = Figures.AddPlayer(0, 50);
            ZiplineTests.MoveHandTo(player, platform.ToWorld(new(x, -0.3f)));
            play.Wait(0.5);
            Assert.Equal(isGrabbable, player.physicsController.IsGrabbed.Value);
            player.GetInParents<SPlayer>()!.Object.Destroy();
        }
    }

    /// <summary>Changes a setting during play, then puts a weightless ball on the object or to its right.</summary>
    [Theory]
    [InlineData(MapObjectType.ForceArea, 0, "", 0f, 0, 0, "right")]
    [InlineData(MapObjectType.ForceArea, 90, "", 0f, 0, 0, "right")]
    [InlineData(MapObjectType.ForceArea, 0, "Angle", 90f, 0, 0, "up")]
    [InlineData(MapObjectType.ForceArea, 0, "", 0f, 0, 26, "")]
    [InlineData(MapObjectType.ForceArea, 0, "MaxVelocity", 30f, 0, 26, "right")]
    [InlineData(MapObjectType.ForceArea, 0, "", 0f, 0, -26, "right")]
    [InlineData(MapObjectType.ForceArea, 0, "", 0f, 3, 0, "right")]
    [InlineData(MapObjectType.ForceArea, 0, "", 0f, 5, 0, "")]
    [InlineData(MapObjectType.SpeedUp, 0, "", 0f, 0, 0, "right")]
    [InlineData(MapObjectType.SpeedUp, 90, "", 0f, 0, 0, "up")]
    [InlineData(MapObjectType.SpeedUp, 0, "Flipped", true, 0, 0, "left")]
    [InlineData(MapObjectType.SpeedUp, 0, "", 0f, 0, 16, "")]
    [InlineData(MapObjectType.SpeedUp, 0, "", 0f, 3, 0, "right")]
    [InlineData(MapObjectType.SpeedUp, 0, "ArrowCount", 2, 3, 0, "")]
    public void Force_areas_and_speed_strips_push_objects(MapObjectType type, float angle, string setting, object value, float offsetX, float speed, string expectedDirection)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""{{Start}} { "Type": {{(int)type}}, "Pos": "vec2(40,10)", "Scale": "vec2({{(type == MapObjectType.ForceArea ? 2 : 1)}},1)", "Rot": {{angle:F1}} }""");
        if (setting != "")
            Map.inst!.Objects[1].Properties.Single(property => property.Name == setting).SetValue(value);
        var ball = new Body { HasGravity = false };
        Scenes.Active.Add(new("ball", position: ObjectPosition + new Vector2(offsetX, 0)) { ball, new Collider(Shape.Circle(0.1f)) });
        ball.Velocity = new(speed, 0);
        play.Frames(4);
        Vector2 push = ball.Velocity - new Vector2(speed, 0);
        Assert.Equal(expectedDirection, push.Length() < 0.01f ? "" : push.Y > 0.01f ? "up" : push.X > 0 ? "right" : "left");
    }
}

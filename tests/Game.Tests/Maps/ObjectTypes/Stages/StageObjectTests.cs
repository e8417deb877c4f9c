using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Stages;

namespace Mirevale.Tests.Maps.ObjectTypes.Stages;

public class StageObjectTests
{
    [Theory]
    [InlineData(0.5f)]
    [InlineData(40)]
    public void Posts_mark_both_ends_of_the_jump_zone(float length)
    {
        using Play play = Play.Start();
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        var runStage = (MO_RunStage)map.CreateObject(Assets.Get<SO_MapObjectInfo>("Content/MapEditor/MapObjects/RunStage")!, UUID.New());
        runStage.RunDistance.Value = length;
        Box posts = runStage.Posts.Bounds;
        Assert.Equal(runStage.Stage.startFlag.Position.X, posts.Low.X, 0.3f);
        Assert.Equal(runStage.Stage.endFlag.Position.X, posts.High.X, 0.3f);
    }

    [Fact]
    public void Player_can_aim_even_if_the_angle_limits_are_swapped()
    {
        using Play play = Play.Start();
        play.PlayMap("""
            { "Type": 31, "Pos": "vec2(20,-1)", "Scale": "vec2(30,1)" },
            { "Type": 6, "Properties": [{ "Property": "'MinAngle'", "Value": 80.0 }, { "Property": "'MaxAngle'", "Value": 20.0 }] }
            """);
        play.LeaveStage();
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Left, 0.2);
        Assert.True(Scenes.First<MO_RunStage>()!.Stage.JumpAngle > 50);
    }

    [Theory]
    [InlineData(90)]
    [InlineData(180)]
    public void Player_can_jump_from_a_rotated_run_up(int angle)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""{ "Type": 6, "Rot": {{angle}} }""");
        play.LeaveStage();
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Space, 0.1);
        Assert.True(SPlayer.instance.controller.IsFree);
    }

    /// <summary>The run-up ignores any walls the player starts in.</summary>
    [Theory]
    [InlineData(3, -0.5f, 2)]
    [InlineData(0, 4.3f, 6)]
    public void Wall_ends_a_run_up(float wallX, float minX, float maxX)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""
            { "Type": 31, "Pos": "vec2(20,-1)", "Scale": "vec2(30,1)" },
            { "Type": 31, "Pos": "vec2({{wallX}},1)" },
            { "Type": 31, "Pos": "vec2({{wallX + 2}},1)" },
            { "Type": 6 }
            """);
        play.LeaveStage();
        play.Wait(3);
        Assert.InRange(SPlayer.instance.controller.GetCurrentRootT().Position.X, minX, maxX);
    }

    [Fact]
    public void Vehicle_placed_in_the_air_lands_next_to_its_flag()
    {
        using Play play = Play.Start();
        play.PlayMap("""
            { "Type": 31, "Pos": "vec2(20,-1)", "Scale": "vec2(30,1)" },
            { "Type": 29, "Pos": "vec2(15,6)", "Properties": [{ "Property": "'VehicleType'", "Value": 7 }] }
            """);
        play.Wait(3);
        VehicleStageController stage = Scenes.First<MO_VehicleStage>()!.Stage;
        Assert.Equal(stage.Vehicle!.GetBounds().Low.Y, stage.stageFlag.Object.Position.Y, 0.2f);
    }

    [Fact]
    public void Switching_several_entrances_is_a_single_undo_step()
    {
        using Play play = Play.Start();
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        map.BeginEditing();
        MO_JumpStage[] stages = [.. Enumerable.Range(0, 3).Select(_ => (MO_JumpStage)map.CreateObject(Assets.Get<SO_MapObjectInfo>("Content/MapEditor/MapObjects/JumpStage")!, UUID.New()))];
        stages[1].IsTriggerEnter.Value = true;
        int undoCount = map.Commands!.UndoCount.Value;

        using (map.Commands.BeginEdit())
            foreach (MO_JumpStage stage in stages)
                stage.IsTriggerEnter.Value = true;
        Assert.Equal(undoCount + 1, map.Commands.UndoCount.Value);
        Assert.Equal("zone zone zone", GetEntrances());
        map.Commands.Undo();
        Assert.Equal("ledge zone ledge", GetEntrances());
        map.Commands.Redo();
        Assert.Equal("zone zone zone", GetEntrances());

        // returns "broken" if the active entrance doesn't match the saved properties
        string GetEntrances() => string.Join(' ', stages.Select(static stage => (stage.IsTriggerEnter.Value, stage.IsGrabEnter.Value, stage.TriggerEntrance.Active, stage.GrabEntrance.Active) switch
        {
            (true, false, true, false) => "zone",
            (false, true, false, true) => "ledge",
            _ => "broken",
        }));
    }
}

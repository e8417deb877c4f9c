using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Maps;
using Mirevale.Maps.ObjectTypes.Stages;
using Mirevale.Maps.Objects;

namespace Mirevale.Tests.Maps.ObjectTypes.Stages;

public class StageKindTests
{
    [Theory]
    [InlineData(0.5f)]
    [InlineData(40)]
    public void Posts_show_where_a_jump_zone_begins_and_ends(float length)
    {
        using Play play = Play.Start();
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        var run = (MO_RunStage)map.CreateObject(Assets.Get<SO_MapObjectInfo>("Content/MapEditor/MapObjects/RunStage")!, UUID.New());
        run.RunDistance.Value = length;
        Box posts = run.Posts.Bounds;
        Assert.Equal(run.Stage.startFlag.Position.X, posts.Low.X, 0.3f);
        Assert.Equal(run.Stage.endFlag.Position.X, posts.High.X, 0.3f);
    }

    [Fact]
    public void One_can_aim_whichever_of_the_two_angles_is_the_higher()
    {
        using Play play = Play.Start();
        play.PlayMap("""
            { "Type": 31, "Pos": "vec2(20,-1)", "Scale": "vec2(30,1)" },
            { "Type": 6, "Properties": [{ "Property": "'MinAngle'", "Value": 80.0 }, { "Property": "'MaxAngle'", "Value": 20.0 }] }
            """);
        play.SetOff();
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Left, 0.2);
        Assert.True(Scenes.First<MO_RunStage>()!.Stage.JumpAngle > 50);
    }

    [Theory]
    [InlineData(90)]
    [InlineData(180)]
    public void One_can_jump_off_a_run_up_wherever_it_leads(int turned)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""{ "Type": 6, "Rot": {{turned}} }""");
        play.SetOff();
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Space, 0.1);
        Assert.True(SPlayer.instance.controller.IsFree);
    }

    /// <summary>But not what he starts in.</summary>
    [Theory]
    [InlineData(3, -0.5f, 2)]
    [InlineData(0, 4.3f, 6)]
    public void A_wall_ends_a_run_up(float wall, float from, float to)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""
            { "Type": 31, "Pos": "vec2(20,-1)", "Scale": "vec2(30,1)" },
            { "Type": 31, "Pos": "vec2({{wall}},1)" },
            { "Type": 31, "Pos": "vec2({{wall + 2}},1)" },
            { "Type": 6 }
            """);
        play.SetOff();
        play.Wait(3);
        Assert.InRange(SPlayer.instance.controller.GetCurrentRootT().Position.X, from, to);
    }

    [Fact]
    public void A_vehicle_placed_in_the_air_lands_beside_its_flag()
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
    public void Ledges_switched_together_are_one_step_back_and_forth()
    {
        using Play play = Play.Start();
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        map.BeginEditing();
        MO_JumpStage[] stages = [.. Enumerable.Range(0, 3).Select(_ => (MO_JumpStage)map.CreateObject(Assets.Get<SO_MapObjectInfo>("Content/MapEditor/MapObjects/JumpStage")!, UUID.New()))];
        stages[1].IsTriggerEnter.Value = true;
        int before = map.Commands!.UndoCount.Value;

        using (map.Commands.BeginEdit())
            foreach (MO_JumpStage stage in stages)
                stage.IsTriggerEnter.Value = true;
        Assert.Equal(before + 1, map.Commands.UndoCount.Value);
        Assert.Equal("zone zone zone", WaysIn());
        map.Commands.Undo();
        Assert.Equal("ledge zone ledge", WaysIn());
        map.Commands.Redo();
        Assert.Equal("zone zone zone", WaysIn());

        // what is stored, and what the player meets
        string WaysIn() => string.Join(' ', stages.Select(static stage => (stage.IsTriggerEnter.Value, stage.IsGrabEnter.Value, stage.TriggerEnter.Active, stage.GrabEnter.Active) switch
        {
            (true, false, true, false) => "zone",
            (false, true, false, true) => "ledge",
            _ => "broken",
        }));
    }
}

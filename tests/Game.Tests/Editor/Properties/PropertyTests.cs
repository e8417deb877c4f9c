using Mirevale.Editor;
using Mirevale.Editor.Properties;
using Mirevale.Editor.Properties.Rows;
using Mirevale.Gameplay;
using Mirevale.Maps.ObjectTypes.Figure;
using Mirevale.Maps.ObjectTypes.Forces;
using Mirevale.Maps.ObjectTypes.Stages;
using Mirevale.Maps.ObjectTypes.Triggers;
using Mirevale.Maps.Objects;
using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Editor.Properties;

public class PropertyTests
{
    /// <summary>A missing row or text would stand in the log.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void All_that_can_be_changed_has_a_row_with_a_name(string language)
    {
        using Play play = Play.Start();
        EditedMap.Open(play, "");
        Game.Localization.SetLanguage(language);
        MapEditor.inst.UI.EditEntityScreen.Toggle();
        foreach (SO_MapObjectInfo kind in Game.contentManager.MapObjectInfos)
        {
            MapObject o = MapEditor.inst.Map.CreateObject(kind, UUID.New());
            MapEditor.inst.Map.SelectObjects([o]);
            play.Frames(2);
            Assert.Equal(EditEntityScreen.HasProperties, MapEditor.inst.UI.EditEntityScreen.Object.Active);
            MapEditor.inst.Map.RemoveAndDestroyObject(o);
        }
    }

    [Fact]
    public void Many_are_changed_at_once_and_in_one_step()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 42, "Pos": "vec2(-5,0)", "Properties": [{ "Property": "'SortingOrder'", "Value": 3 }] },
            { "Type": 42, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,0)", "Properties": [{ "Property": "'SortingOrder'", "Value": 7 }] }
            """);
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        var order = Row<PropertyController_Int>(0);
        Assert.Equal("Mixed", order.InputField.Placeholder.Text);
        order.MinusButton.Click();
        Assert.Equal((2, 6, 1), (map.Objects[0].SortingOrder!.Value, map.Objects[1].SortingOrder!.Value, MapEditor.inst.commandStack.UndoCount.Value));

        var delay = Row<PropertyController_Float>(1);
        (string Typed, string Expected)[] cases = [("2,5", "2.5"), ("99", "60"), ("abc", "60")];
        foreach ((string typed, string shown) in cases)
        {
            delay.InputField.Edit();
            play.Type(typed);
            delay.InputField.End();
            Assert.Equal(shown, delay.InputField.Text);
        }
        map.Keys(Key.LeftControl, Key.Z);
        Assert.Equal("2.5", delay.InputField.Text);

        // A look at a number leaves it as it is, though it is shown rounded.
        ((MO_MovingPlatform)map.Objects[0]).Delay.Value = 1.23456f;
        int steps = MapEditor.inst.commandStack.UndoCount.Value;
        map.Click(-5, 0);
        play.Wait(0.2);
        delay = Row<PropertyController_Float>(1);
        delay.InputField.Edit();
        delay.InputField.End();
        Assert.Equal((1.23456f, steps), (Delay(0), MapEditor.inst.commandStack.UndoCount.Value));

        // What is being typed when another is chosen is for the one before.
        map.Click(1, 0);
        play.Wait(0.2);
        Row<PropertyController_Float>(1).InputField.Edit();
        play.Type("7");
        map.Click(-5, 0);
        Assert.Equal((1.23456f, 7), (Delay(0), Delay(1)));

        float Delay(int index) => ((MO_MovingPlatform)map.Objects[index]).Delay.Value;
    }

    [Fact]
    public void A_number_that_is_still_being_typed_counts_when_the_map_is_tried()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 6 }""");
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        Row<PropertyController_Float>(0).InputField.Edit();
        play.Type("9");
        map.Keys(Key.F5);
        play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal(9, Scenes.First<MO_RunStage>()!.RunDistance.Value);
    }

    /// <summary>A wall and a ramp have a layer, and a ramp alone can be loose.</summary>
    [Fact]
    public void Different_kinds_show_what_they_share()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, "");
        map.Pull(MapObjectType.Triangle_0, 2, 0);
        map.Pull(MapObjectType.BrickWall, -2, 0);
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        Row<PropertyController_Int>(0).PlusButton.Click();
        Assert.Equal((1, 1), (map.Objects[0].SortingOrder!.Value, map.Objects[1].SortingOrder!.Value));
        var rows = new List<PropertyController>();
        MapEditor.inst.UI.EditEntityScreen.GetAllInChildren(rows);
        Assert.True(rows.Count < map.Objects[0].Properties.Count);
    }

    /// <summary>Older maps say nothing about it, or 0.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(""", "Properties": [{ "Property": "'Skin'", "Value": 0 }]""")]
    public void The_outfit_that_is_named_is_the_one_that_he_wears(string stored)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, $$"""{ "Type": 2{{stored}} }""");
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        Assert.Equal("Raider", Row<PropertyController_Enum>(1).SelectButton.Text!.Text);
        var enemy = (MO_Stickman)map.Objects[0];
        Assert.Equal((SkinType.Enemy_0, SkinType.None), (enemy.Enemy.controller.Skin.Value!.Type, enemy.Skin.Value));   // the file still leaves it to the game
    }

    [Fact]
    public void A_camera_zone_looks_at_what_is_clicked()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 38, "Pos": "vec2(-4,0)" },
            { "Type": 5, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(2,2)" }
            """);
        MapEditor.inst.Map.SelectObjects([map.Objects[0]]);
        map.Keys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        Row<PropertyController_UUID>(0).SelectButton.Click();
        play.Wait(0.2);
        map.Click(2, 2);
        Assert.Equal(map.Objects[1].Id, ((MO_CameraTrigger)map.Objects[0]).TargetObject.Value);
        map.Keys(Key.Escape);
        Assert.Equal((EditMode.None, "0", 1), (MapEditor.inst.CurrentEditMode.Value, map.Selected, MapEditor.inst.commandStack.UndoCount.Value));
    }

    [Fact]
    public void The_game_can_end_while_an_object_is_picked()
    {
        Play play = Play.Start();
        EditedMap.Open(play, "");
        MapEditor.inst.StartPickMode(new());
        using var log = new EngineLines();
        play.Dispose();
        Assert.Empty(log.Errors);
    }

    static T Row<T>(int index) where T : PropertyController
    {
        var rows = new List<T>();
        MapEditor.inst.UI.EditEntityScreen.GetAllInChildren(rows);
        return rows[index];
    }
}

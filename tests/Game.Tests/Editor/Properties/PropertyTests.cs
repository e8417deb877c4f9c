using Mirevale.Editor;
using Mirevale.Editor.Properties;
using Mirevale.Editor.Properties.Rows;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Figure;
using Mirevale.Maps.ObjectTypes.Forces;
using Mirevale.Maps.ObjectTypes.Stages;
using Mirevale.Maps.ObjectTypes.Triggers;
using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Editor.Properties;

public class PropertyTests
{
    /// <summary>Missing rows and translations are logged as errors, which fail the test.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void Every_property_has_a_row_and_a_name(string language)
    {
        using Play play = Play.Start();
        EditedMap.Open(play, "");
        Game.Localization.SetLanguage(language);
        MapEditor.inst.UI.EditEntityScreen.Toggle();
        foreach (SO_MapObjectInfo info in Game.contentManager.MapObjectInfos)
        {
            MapObject mapObject = MapEditor.inst.Map.CreateObject(info, UUID.New());
            MapEditor.inst.Map.SelectObjects([mapObject]);
            play.Frames(2);
            Assert.Equal(EditEntityScreen.HasProperties, MapEditor.inst.UI.EditEntityScreen.Object.Active);
            MapEditor.inst.Map.RemoveAndDestroyObject(mapObject);
        }
    }

    [Fact]
    public void Editing_several_objects_is_a_single_undo_step()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 42, "Pos": "vec2(-5,0)", "Properties": [{ "Property": "'SortingOrder'", "Value": 3 }] },
            { "Type": 42, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,0)", "Properties": [{ "Property": "'SortingOrder'", "Value": 7 }] }
            """);
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        var orderRow = GetRow<PropertyController_Int>(0);
        Assert.Equal("Mixed", orderRow.InputField.Placeholder.Text);
        orderRow.MinusButton.Click();
        Assert.Equal((2, 6, 1), (map.Objects[0].SortingOrder!.Value, map.Objects[1].SortingOrder!.Value, MapEditor.inst.commandStack.UndoCount.Value));

        var delayRow = GetRow<PropertyController_Float>(1);
        (string Typed, string Expected)[] cases = [("2,5", "2.5"), ("99", "60"), ("abc", "60")];
        foreach ((string typed, string shown) in cases)
        {
            delayRow.InputField.StartEditing();
            play.Type(typed);
            delayRow.InputField.EndEditing();
            Assert.Equal(shown, delayRow.InputField.Text);
        }
        map.PressKeys(Key.LeftControl, Key.Z);
        Assert.Equal("2.5", delayRow.InputField.Text);

        // focusing a field must not replace its value with the rounded text
        ((MO_MovingPlatform)map.Objects[0]).Delay.Value = 1.23456f;
        int undoCount = MapEditor.inst.commandStack.UndoCount.Value;
        map.Click(-5, 0);
        play.Wait(0.2);
        delayRow = GetRow<PropertyController_Float>(1);
        delayRow.InputField.StartEditing();
        delayRow.InputField.EndEditing();
        Assert.Equal((1.23456f, undoCount), (GetDelay(0), MapEditor.inst.commandStack.UndoCount.Value));

        // text typed before another object is selected belongs to the previous one
        map.Click(1, 0);
        play.Wait(0.2);
        GetRow<PropertyController_Float>(1).InputField.StartEditing();
        play.Type("7");
        map.Click(-5, 0);
        Assert.Equal((1.23456f, 7), (GetDelay(0), GetDelay(1)));

        float GetDelay(int index) => ((MO_MovingPlatform)map.Objects[index]).Delay.Value;
    }

    [Fact]
    public void Playtest_uses_a_number_that_is_still_being_typed()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 6 }""");
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        GetRow<PropertyController_Float>(0).InputField.StartEditing();
        play.Type("9");
        map.PressKeys(Key.F5);
        play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal(9, Scenes.First<MO_RunStage>()!.RunDistance.Value);
    }

    /// <summary>Walls and ramps both have a sorting order, but only ramps have physics settings.</summary>
    [Fact]
    public void Different_types_show_the_properties_they_share()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, "");
        map.DragFromPalette(MapObjectType.Triangle_0, 2, 0);
        map.DragFromPalette(MapObjectType.BrickWall, -2, 0);
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        GetRow<PropertyController_Int>(0).PlusButton.Click();
        Assert.Equal((1, 1), (map.Objects[0].SortingOrder!.Value, map.Objects[1].SortingOrder!.Value));
        var rows = new List<PropertyController>();
        MapEditor.inst.UI.EditEntityScreen.GetAllInChildren(rows);
        Assert.True(rows.Count < map.Objects[0].Properties.Count);
    }

    /// <summary>Older maps store no outfit, or 0.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(""", "Properties": [{ "Property": "'Skin'", "Value": 0 }]""")]
    public void Displayed_outfit_is_the_one_the_enemy_wears(string storedProperties)
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, $$"""{ "Type": 2{{storedProperties}} }""");
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        Assert.Equal("Raider", GetRow<PropertyController_Enum>(1).SelectButton.Text!.Text);
        var enemy = (MO_Stickman)map.Objects[0];
        Assert.Equal((SkinType.Enemy_0, SkinType.None), (enemy.Enemy.controller.Skin.Value!.Type, enemy.Skin.Value));   // the saved map still leaves the choice to the game
    }

    [Fact]
    public void Camera_zone_targets_the_clicked_object()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 38, "Pos": "vec2(-4,0)" },
            { "Type": 5, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(2,2)" }
            """);
        MapEditor.inst.Map.SelectObjects([map.Objects[0]]);
        map.PressKeys(Key.LeftControl, Key.E);
        play.Wait(0.2);
        GetRow<PropertyController_UUID>(0).SelectButton.Click();
        play.Wait(0.2);
        map.Click(2, 2);
        Assert.Equal(map.Objects[1].Id, ((MO_CameraTrigger)map.Objects[0]).TargetObject.Value);
        map.PressKeys(Key.Escape);
        Assert.Equal((EditMode.None, "0", 1), (MapEditor.inst.CurrentEditMode.Value, map.SelectedIndices, MapEditor.inst.commandStack.UndoCount.Value));
    }

    [Fact]
    public void Game_can_be_closed_while_picking_an_object()
    {
        Play play = Play.Start();
        EditedMap.Open(play, "");
        MapEditor.inst.StartPickMode(new());
        using var log = new EngineLogRecorder();
        play.Dispose();
        Assert.Empty(log.Errors);
    }

    static T GetRow<T>(int index) where T : PropertyController
    {
        var rows = new List<T>();
        MapEditor.inst.UI.EditEntityScreen.GetAllInChildren(rows);
        return rows[index];
    }
}

using Mirevale.Audio;
using Mirevale.Editor;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Editor;

public class EditorTests
{
    [Fact]
    public void What_is_built_can_be_tried_and_is_found_as_it_was()
    {
        using Play play = Play.Start();
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        Open();
        play.Until(() => Scenes.First<LocationMusic>() is { BaseLayer.IsPlaying: true });
        MapEditor.inst.Create(Game.contentManager.MapObjectInfos.Find(kind => kind.Type == MapObjectType.RunStage)!);
        play.Wait(0.5);
        Vector2 placed = MapEditor.inst.Map.Objects[0].Object.Position, grip = MapEditor.inst.Camera.Camera.ToScreen(MapEditor.inst.GetSelectedObjectsBounds().center);
        play.Drag(grip, grip + new Vector2(100, 0), 0.3);
        Vector2 moved = MapEditor.inst.Map.Objects[0].Object.Position;
        Assert.True(moved.X > placed.X + 0.5f);

        MapEditor.inst.UI.GroupTabContainer.Select(2, forceNotify: false);
        Shelf().Position = new(0.6f, 1);
        play.Press(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal(moved, GameSystem.inst.levelController.InitializationStage.Object.Position);
        play.Release(Key.F5);
        play.Wait(1);
        play.Press(Key.F5);
        play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        Assert.True(map.Content.IsDirty.Value);
        Assert.Equal(2, MapEditor.inst.UI.GroupTabContainer.SelectedIndex.Value);
        Assert.Equal(0.6f, Shelf().Position.X, 0.01f);
        MapEditor.inst.Undo();
        Assert.Equal(placed, MapEditor.inst.Map.Objects[0].Object.Position);
        MapEditor.inst.Undo();
        Assert.Empty(MapEditor.inst.Map.Objects);

        static ScrollView Shelf() => MapEditor.inst.UI.SpawnButtonsContainer.Parent!.Get<ScrollView>()!;

        void Open()
        {
            Game.LoadMapEditor(new() { MapId = map.Model.FileId }).Forget();
            play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
            play.Wait(1);
        }
    }

    /// <summary>He leaves his test by the menu, and his friend sends the map anew.</summary>
    [Fact]
    public void What_was_done_to_a_former_map_is_not_undone_in_the_one_that_took_its_place()
    {
        using Play play = Play.Start();
        Import().Pull(MapObjectType.RunStage, 0, 2);
        MapEditor.inst.StartPlayTest().Forget();
        play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        Import();
        Assert.Equal(0, MapEditor.inst.commandStack.UndoCount.Value);

        EditedMap Import()
        {
            var map = new EditedMap(play, play.Result(MapManager.inst.ImportFromBytes(Packages.Map(), MapManager.MapStorageLocation.Main)));
            map.Open();
            return map;
        }
    }

    [Fact]
    public void Tests_in_between_cost_neither_steps_nor_memory()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 28, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-5,0)" },
            { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,-2)" }
            """);
        string file = MapEditor.inst.MapController.Content.FullPath;
        byte[] saved = File.ReadAllBytes(file);
        map.Click(1, -2);
        var live = new List<int>();
        for (int i = 0; i < 10; i++)
        {
            map.Keys(Key.Right);
            map.Keys(Key.F5);
            play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
            play.Wait(0.5);
            GameSystem.ForceWin();
            play.Wait(3);
            map.Keys(Key.F5);
            map.WaitUntilOpen();
            live.Add(GameCommands.ObjectCount);
        }
        Assert.Equal(live[1], live[9]);
        Assert.Equal(saved, File.ReadAllBytes(file));
        Assert.Equal(6, map.Objects[1].Object.Position.X);
        for (int i = 0; i < 10; i++)
            map.Keys(Key.LeftControl, Key.Z);
        Assert.Equal(1, map.Objects[1].Object.Position.X);
        Assert.Equal(0, MapEditor.inst.commandStack.UndoCount.Value);
    }

    /// <summary>The program ends without a word while the player goes on building.</summary>
    [Fact]
    public void Unsaved_changes_are_kept_while_the_player_goes_on()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 31, "Pos": "vec2(1,0)" }""");
        MapController controller = MapEditor.inst.MapController;
        map.Click(1, 0);
        for (int i = 0; i < 32; i++)
        {
            map.Keys(Key.Right);
            play.Wait(0.95);
        }
        Files.Flush();
        controller.Content.SetDirty(false);
        Assert.True(play.Result(UnsavedChanges.Recover(controller)));
        Assert.InRange(((TagCompound)controller.Content.Value.GetList("Objects")![0]!).GetVector2("Pos").X, 13, 17);
    }

    /// <summary>The player is told what a start can be.</summary>
    [Fact]
    public void A_map_without_a_start_is_not_saved()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 28 }, { "Type": 31, "Pos": "vec2(3,0)" }""");
        string[] files = Directory.GetFiles(MapEditor.inst.MapController.FolderPath);
        byte[][] saved = [.. files.Select(File.ReadAllBytes)];
        map.Keys(Key.LeftControl, Key.A);
        map.Keys(Key.Delete);
        map.Keys(Key.LeftControl, Key.S);
        play.Wait(1);
        Assert.Equal(6, Scenes.First<MessageScreen>()!.ImagesContainer.Children.Count);
        Assert.Equal(saved, files.Select(File.ReadAllBytes));
        Assert.True(MapEditor.inst.MapController.IsDirty.Value);
    }

    [Fact]
    public void Without_a_map_there_is_a_message_and_the_menu()
    {
        using Play play = Play.Start();
        play.AllowError("There is no map to edit.");
        Game.LoadMapEditor(new() { MapId = Guid.NewGuid() }).Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true } && ScreenManager.inst.IsSceneCovered);
    }
}

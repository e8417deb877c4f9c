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
    public void Editor_restores_its_state_after_a_playtest()
    {
        using Play play = Play.Start();
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        Open();
        play.Until(() => Scenes.First<ScreenMusic>() is { BaseLayer.IsPlaying: true });
        MapEditor.inst.Create(Game.contentManager.MapObjectInfos.Find(info => info.Type == MapObjectType.RunStage)!);
        play.Wait(0.5);
        Vector2 initialPosition = MapEditor.inst.Map.Objects[0].Object.Position, dragStart = MapEditor.inst.Camera.Camera.ToScreen(MapEditor.inst.GetSelectedObjectsBounds().center);
        play.Drag(dragStart, dragStart + new Vector2(100, 0), 0.3);
        Vector2 newPosition = MapEditor.inst.Map.Objects[0].Object.Position;
        Assert.True(newPosition.X > initialPosition.X + 0.5f);

        MapEditor.inst.UI.GroupTabContainer.Select(2, forceNotify: false);
        GetPalette().Position = new(0.6f, 1);
        play.Press(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal(newPosition, GameSystem.inst.levelController.InitializationStage.Object.Position);
        play.Release(Key.F5);
        play.Wait(1);
        play.Press(Key.F5);
        play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        Assert.True(map.Content.IsDirty.Value);
        Assert.Equal(2, MapEditor.inst.UI.GroupTabContainer.SelectedIndex.Value);
        Assert.Equal(0.6f, GetPalette().Position.X, 0.01f);
        MapEditor.inst.Undo();
        Assert.Equal(initialPosition, MapEditor.inst.Map.Objects[0].Object.Position);
        MapEditor.inst.Undo();
        Assert.Empty(MapEditor.inst.Map.Objects);

        static ScrollView GetPalette() => MapEditor.inst.UI.SpawnButtonsContainer.Parent!.Get<ScrollView>()!;

        void Open()
        {
            Game.LoadMapEditor(new() { MapId = map.Model.FileId }).Forget();
            play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
            play.Wait(1);
        }
    }

    /// <summary>The player leaves a playtest for the menu, then imports a new version of the map.</summary>
    [Fact]
    public void Replaced_map_starts_with_an_empty_undo_history()
    {
        using Play play = Play.Start();
        Import().DragFromPalette(MapObjectType.RunStage, 0, 2);
        MapEditor.inst.StartPlayTest().Forget();
        play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        Import();
        Assert.Equal(0, MapEditor.inst.commandStack.UndoCount.Value);

        EditedMap Import()
        {
            var map = new EditedMap(play, play.WaitForResult(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(), MapManager.MapStorageLocation.Main)));
            map.Open();
            return map;
        }
    }

    [Fact]
    public void Playtests_keep_the_undo_history_and_leak_nothing()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 28, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-5,0)" },
            { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,-2)" }
            """);
        string file = MapEditor.inst.MapController.Content.FullPath;
        byte[] savedBytes = File.ReadAllBytes(file);
        map.Click(1, -2);
        var objectCounts = new List<int>();
        for (int i = 0; i < 10; i++)
        {
            map.PressKeys(Key.Right);
            map.PressKeys(Key.F5);
            play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
            play.Wait(0.5);
            GameSystem.ForceWin();
            play.Wait(3);
            map.PressKeys(Key.F5);
            map.WaitUntilOpen();
            objectCounts.Add(GameCommands.ObjectCount);
        }
        Assert.Equal(objectCounts[1], objectCounts[9]);
        Assert.Equal(savedBytes, File.ReadAllBytes(file));
        Assert.Equal(6, map.Objects[1].Object.Position.X);
        for (int i = 0; i < 10; i++)
            map.PressKeys(Key.LeftControl, Key.Z);
        Assert.Equal(1, map.Objects[1].Object.Position.X);
        Assert.Equal(0, MapEditor.inst.commandStack.UndoCount.Value);
    }

    /// <summary>A crash mustn't cost more than half a minute of work, even if the player never stops editing.</summary>
    [Fact]
    public void Unsaved_changes_are_backed_up_while_the_player_keeps_editing()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 31, "Pos": "vec2(1,0)" }""");
        MapController controller = MapEditor.inst.MapController;
        map.Click(1, 0);
        for (int i = 0; i < 32; i++)
        {
            map.PressKeys(Key.Right);
            play.Wait(0.95);
        }
        Files.Flush();
        controller.Content.SetDirty(false);
        Assert.True(play.WaitForResult(UnsavedChanges.Recover(controller)));
        Assert.InRange(((TagCompound)controller.Content.Value.GetList("Objects")![0]!).GetVector2("Pos").X, 13, 17);
    }

    /// <summary>A message shows the six objects players can start from.</summary>
    [Fact]
    public void Map_without_a_start_cannot_be_saved()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 28 }, { "Type": 31, "Pos": "vec2(3,0)" }""");
        string[] files = Directory.GetFiles(MapEditor.inst.MapController.FolderPath);
        byte[][] savedBytes = [.. files.Select(File.ReadAllBytes)];
        map.PressKeys(Key.LeftControl, Key.A);
        map.PressKeys(Key.Delete);
        map.PressKeys(Key.LeftControl, Key.S);
        play.Wait(1);
        Assert.Equal(6, Scenes.First<MessageScreen>()!.ImagesContainer.Children.Count);
        Assert.Equal(savedBytes, files.Select(File.ReadAllBytes));
        Assert.True(MapEditor.inst.MapController.IsDirty.Value);
    }

    [Fact]
    public void Opening_a_missing_map_shows_an_error_and_the_menu()
    {
        using Play play = Play.Start();
        play.AllowError("There's no map to edit.");
        Game.LoadMapEditor(new() { MapId = Guid.NewGuid() }).Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true } && ScreenManager.inst.IsSceneCovered);
    }
}

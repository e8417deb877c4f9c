using System.Text;
using Mirevale.Editor;
using Mirevale.Editor.Settings;
using Mirevale.Editor.View;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Tests.Maps;
using Mirevale.Ui.Screens;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Editor;

/// <summary>Checks that the player's edits survive crashes and damaged files.</summary>
public class SavingTests
{
    const string StageAndBlock = """
        { "Type": 28, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-5,0)" },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,-2)" }
        """;

    static MapController Map => MapEditor.inst.MapController;

    /// <summary>The game crashes right after Ctrl+S, while there's still an older backup.</summary>
    [Fact]
    public void Backup_is_never_older_than_the_saved_map()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StageAndBlock);
        map.Click(1, -2);
        map.PressKeys(Key.Right);
        play.Wait(4);
        string backup = Assert.Single(Directory.GetFiles($"{Game.DataManager.DataDirectoryPath}/Unsaved"));
        map.PressKeys(Key.Delete);
        MapEditor.inst.Save().Forget();
        Files.Flush();
        Assert.Equal(File.ReadAllBytes(Map.Content.FullPath), File.ReadAllBytes(backup));
        play.Wait(0.1);
        Assert.False(File.Exists(backup));
    }

    [Fact]
    public void Closing_the_game_while_editing_loses_nothing()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        Guid id;
        using (Play play = Play.Start(options))
        {
            EditedMap map = EditedMap.Open(play, StageAndBlock);
            id = Map.Model.FileId;
            map.Click(1, -2);
            map.PressKeys(Key.Delete);
        }
        AssertRecovered(lives: 0, pictures: 0);
        using (Play play = Play.Start(options))
        {
            new EditedMap(play, Find()).Open();
            Map.SetScreenshot(0, MapManager.DefaultMapIcon);
            ScreenManager.inst.Create(new MapEditorSettingsMenuData(MapEditor.inst));
            play.Wait(0.5);
            Scenes.First<MapEditorSettingsMenu>()!.SettingsButton.Click();
            play.Wait(0.5);
            Map.Config.Value.MaxLives = 7;
        }
        AssertRecovered(lives: 7, pictures: 1);

        MapController Find() => MapManager.inst.MapControllers.Single(map => map.Model.FileId == id);

        void AssertRecovered(int lives, int pictures)
        {
            using Play play = Play.Start(options);
            MapController map = Find();
            Assert.True(play.WaitForResult(UnsavedChanges.Recover(map)));
            Assert.Equal((1, lives, pictures), (map.Content.Value.GetList("Objects")!.Count, map.Config.Value.MaxLives, map.Screenshots.Count(static picture => !picture.IsEmpty)));
        }
    }

    [Theory]
    [InlineData(Game.EditorScene)]
    [InlineData(Game.MapScene)]
    public void Closing_the_game_while_a_map_loads_logs_no_errors(string scene)
    {
        using var log = new EngineLogRecorder();
        using (Play play = Play.Start())
        {
            Guid id = play.BuildMap(StageAndBlock).Model.FileId;
            (scene == Game.EditorScene ? Game.LoadMapEditor(new() { MapId = id }) : Game.LoadAndPlayCustomMap(new() { FileId = id })).Forget();
            play.Until(() => Game.CurrentSceneName == scene);
        }
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Copies_and_packages_include_unsaved_changes()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StageAndBlock);
        map.Click(1, -2);
        map.PressKeys(Key.Delete);
        play.Wait(4);
        MapController editedMap = Map;
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        MapController copy = play.WaitForResult(MapManager.inst.CreateNamedCopy(editedMap));
        Assert.True(play.WaitForResult(UnsavedChanges.Recover(copy)));
        Assert.Equal(1, copy.Content.Value.GetList("Objects")!.Count);

        play.Wait(MapManager.inst.ExportToFile(editedMap, new()));
        Assert.False(editedMap.IsDirty.Value || play.WaitForResult(UnsavedChanges.Recover(editedMap)));
    }

    /// <summary>A map without a start can't be saved either, so the start is only missing from the recovered changes.</summary>
    [Fact]
    public void Map_without_a_start_cannot_be_published()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StageAndBlock);
        MapEditor.inst.Map.SelectObjects([map.Objects[0]]);
        map.PressKeys(Key.Delete);
        play.Wait(4);
        Map.Content.SetDirty(false);   // as if the game had been restarted
        play.Wait(FlowManager.ReturnToMap(Map.Model.FileId));
        play.Wait(1);
        MapScreen page = Scenes.First<MapScreen>()!;
        Assert.Equal((true, false, false), (page.EditButton.CanvasGroup!.Interactable, page.PlayButton.CanvasGroup!.Interactable, page.PublishMapButton.CanvasGroup!.Interactable));
    }

    [Fact]
    public void Failed_save_shows_an_error_and_stays_in_the_editor()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StageAndBlock);
        map.Click(1, -2);
        map.PressKeys(Key.Right);
        string blockingFolder = Directory.CreateDirectory($"{Map.Content.FullPath}.new").FullName;
        play.AllowError("Can't save the map");
        foreach (string[] buttons in (string[][])[["EditorCommand.Save"], ["MapEditorMenu.Exit", "Save"]])
        {
            MapEditor.inst.UI.OpenMenu();
            foreach (string button in buttons)
            {
                play.Wait(0.5);
                play.Tap(button, within: 1);
            }
            play.Wait(0.5);
            play.Tap("OK");
            play.Wait(0.5);
            Assert.True(Game.IsMapEditor && Map.IsDirty.Value);
            Scenes.First<MapEditorMenu>()?.Hide();
        }
        Directory.Delete(blockingFolder);
        Assert.True(play.WaitForResult(MapEditor.inst.Save()));
    }

    /// <summary>Damages one file at a time, either in the map's folder or in the backup.</summary>
    [Fact]
    public void Map_with_damaged_files_can_still_be_edited()
    {
        using Play play = Play.Start();
        play.AllowError("can't be read");
        play.AllowError("Error reading TagCompound");
        MapController map = play.BuildMap(StageAndBlock);
        string backup = $"{Game.DataManager.DataDirectoryPath}/Unsaved/{map.Model.FileId}.dat";
        byte[] content = File.ReadAllBytes(map.Content.FullPath);
        (string File, byte[] Bytes)[] cases =
        [
            (map.Config.FullPath, Encoding.UTF8.GetBytes("{ \"MaxLives\": 3, ")),
            (map.Editor.FullPath, [0, 3, 1]),
            (backup, [0, 3, 1]),
            (backup, [.. content[..80], 99, 99, 99, .. content[83..]]),
            (backup, content[..^40]),
        ];
        var edited = new EditedMap(play, map);
        foreach ((string file, byte[] bytes) in cases)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
            edited.Open();
            Assert.Equal([new(-5, 0), new(1, -2)], edited.Objects.Select(static mapObject => mapObject.Object.Position));
            play.Wait(MapEditor.inst.ExitEditor());
        }
        Assert.False(play.WaitForResult(UnsavedChanges.Exists()));
    }

    /// <summary>The map contains an object type from a newer version of the game.</summary>
    [Fact]
    public void Saving_recovered_changes_backs_up_unreadable_content()
    {
        using Play play = Play.Start();
        play.AllowError("'77' not found!");
        play.AllowError("Skipped 1 objects");
        EditedMap map = EditedMap.Open(play, StageAndBlock + """, { "Type": 77 }""");
        map.Click(1, -2);
        map.PressKeys(Key.Delete);
        MapController savedMap = Map;
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        savedMap.DataStorages.ForEach(static storage => storage.SetDirty(false));   // as if the game had been restarted
        new EditedMap(play, savedMap).Open();
        Assert.True(play.WaitForResult(MapEditor.inst.Save()));
        Assert.Equal(3, TagUtils.FromBytes(File.ReadAllBytes($"{savedMap.Content.FullPath}.bak")).GetList("Objects")!.Count);
    }

    /// <summary>The map has no files for its rules and icon, because packages may leave them out.</summary>
    [Fact]
    public void Discarded_changes_are_gone()
    {
        using Play play = Play.Start();
        play.AllowError("File does not exist!");
        MapController map = play.BuildMap(StageAndBlock);
        File.Delete(map.Config.FullPath);
        File.Delete(map.Icon.FullPath);
        new EditedMap(play, map).Open();
        map.Config.Value.MaxLives = 7;
        map.Config.SetDirty(true);
        map.SetIcon(MapManager.DefaultMapIcon);
        play.Wait(MapEditor.inst.ExitEditor());
        Assert.Equal((0, true, false), (map.Config.Value.MaxLives, map.Icon.IsEmpty, map.IsDirty.Value));
    }
}

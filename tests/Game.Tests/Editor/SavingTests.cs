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

/// <summary>What somebody has built is there again, whatever happens to the program and its files.</summary>
public class SavingTests
{
    const string StartAndBlock = """
        { "Type": 28, "UUID": "uuid:00000000-0000-0000-0000-000000000001", "Pos": "vec2(-5,0)" },
        { "Type": 31, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(1,-2)" }
        """;

    static MapController Map => MapEditor.inst.MapController;

    /// <summary>The program ends just after Ctrl+S, while older changes are kept.</summary>
    [Fact]
    public void What_was_kept_is_never_older_than_the_map()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StartAndBlock);
        map.Click(1, -2);
        map.Keys(Key.Right);
        play.Wait(4);
        string kept = Assert.Single(Directory.GetFiles($"{Game.DataManager.DataDirectoryPath}/Unsaved"));
        map.Keys(Key.Delete);
        MapEditor.inst.Save().Forget();
        Files.Flush();
        Assert.Equal(File.ReadAllBytes(Map.Content.FullPath), File.ReadAllBytes(kept));
        play.Wait(0.1);
        Assert.False(File.Exists(kept));
    }

    [Fact]
    public void Who_closes_the_program_in_the_midst_of_building_loses_nothing()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        Guid id;
        using (Play play = Play.Start(options))
        {
            EditedMap map = EditedMap.Open(play, StartAndBlock);
            id = Map.Model.FileId;
            map.Click(1, -2);
            map.Keys(Key.Delete);
        }
        AssertKept(lives: 0, pictures: 0);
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
        AssertKept(lives: 7, pictures: 1);

        MapController Find() => MapManager.inst.MapControllers.Single(map => map.Model.FileId == id);

        void AssertKept(int lives, int pictures)
        {
            using Play play = Play.Start(options);
            MapController map = Find();
            Assert.True(play.Result(UnsavedChanges.Recover(map)));
            Assert.Equal((1, lives, pictures), (map.Content.Value.GetList("Objects")!.Count, map.Config.Value.MaxLives, map.Screenshots.Count(static picture => !picture.IsEmpty)));
        }
    }

    [Theory]
    [InlineData(Game.EditorScene)]
    [InlineData(Game.MapScene)]
    public void Who_closes_the_program_while_a_map_opens_reads_of_no_error(string scene)
    {
        using var log = new EngineLines();
        using (Play play = Play.Start())
        {
            Guid id = play.BuildMap(StartAndBlock).Model.FileId;
            (scene == Game.EditorScene ? Game.LoadMapEditor(new() { MapId = id }) : Game.LoadAndPlayCustomMap(new() { FileId = id })).Forget();
            play.Until(() => Game.CurrentSceneName == scene);
        }
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void What_is_not_saved_comes_along_into_a_copy_and_is_saved_with_a_package()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StartAndBlock);
        map.Click(1, -2);
        map.Keys(Key.Delete);
        play.Wait(4);
        MapController built = Map;
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        MapController copy = play.Result(MapManager.inst.CreateNamedCopy(built));
        Assert.True(play.Result(UnsavedChanges.Recover(copy)));
        Assert.Equal(1, copy.Content.Value.GetList("Objects")!.Count);

        play.Wait(MapManager.inst.ExportToFile(built, new()));
        Assert.False(built.IsDirty.Value || play.Result(UnsavedChanges.Recover(built)));
    }

    /// <summary>The program has ended without his start, so the map was never saved like that.</summary>
    [Fact]
    public void Nobody_publishes_a_map_in_which_nobody_can_start()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StartAndBlock);
        MapEditor.inst.Map.SelectObjects([map.Objects[0]]);
        map.Keys(Key.Delete);
        play.Wait(4);
        Map.Content.SetDirty(false);   // as after a start
        play.Wait(FlowManager.ReturnToMap(Map.Model.FileId));
        play.Wait(1);
        MapScreen page = Scenes.First<MapScreen>()!;
        Assert.Equal((true, false, false), (page.EditButton.CanvasGroup!.Interactable, page.PlayButton.CanvasGroup!.Interactable, page.PublishMapButton.CanvasGroup!.Interactable));
    }

    [Fact]
    public void Who_cannot_save_is_told_and_stays()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, StartAndBlock);
        map.Click(1, -2);
        map.Keys(Key.Right);
        string blocked = Directory.CreateDirectory($"{Map.Content.FullPath}.new").FullName;
        play.AllowError("can't be saved");
        foreach (string[] way in (string[][])[["EditorCommand.Save"], ["MapEditorMenu.Exit", "Save"]])
        {
            MapEditor.inst.UI.OpenMenu();
            foreach (string button in way)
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
        Directory.Delete(blocked);
        Assert.True(play.Result(MapEditor.inst.Save()));
    }

    /// <summary>One after the other, in the map's folder or beside it.</summary>
    [Fact]
    public void Damaged_files_do_not_lock_a_map()
    {
        using Play play = Play.Start();
        play.AllowError("can't be read");
        play.AllowError("Error reading TagCompound");
        MapController map = play.BuildMap(StartAndBlock);
        string kept = $"{Game.DataManager.DataDirectoryPath}/Unsaved/{map.Model.FileId}.dat";
        byte[] content = File.ReadAllBytes(map.Content.FullPath);
        (string File, byte[] Bytes)[] cases =
        [
            (map.Config.FullPath, Encoding.UTF8.GetBytes("{ \"MaxLives\": 3, ")),
            (map.Editor.FullPath, [0, 3, 1]),
            (kept, [0, 3, 1]),
            (kept, [.. content[..80], 99, 99, 99, .. content[83..]]),
            (kept, content[..^40]),
        ];
        var edited = new EditedMap(play, map);
        foreach ((string file, byte[] bytes) in cases)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
            edited.Open();
            Assert.Equal([new(-5, 0), new(1, -2)], edited.Objects.Select(static o => o.Object.Position));
            play.Wait(MapEditor.inst.ExitEditor());
        }
        Assert.False(play.Result(UnsavedChanges.Exists()));
    }

    /// <summary>A newer game has put something into the map that this one doesn't know.</summary>
    [Fact]
    public void What_could_not_be_read_is_kept_when_recovered_changes_are_saved_too()
    {
        using Play play = Play.Start();
        play.AllowError("'77' not found!");
        play.AllowError("1 objects are left out");
        EditedMap map = EditedMap.Open(play, StartAndBlock + """, { "Type": 77 }""");
        map.Click(1, -2);
        map.Keys(Key.Delete);
        MapController saved = Map;
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        saved.DataStorages.ForEach(static part => part.SetDirty(false));   // as after a start
        new EditedMap(play, saved).Open();
        Assert.True(play.Result(MapEditor.inst.Save()));
        Assert.Equal(3, TagUtils.FromBytes(File.ReadAllBytes($"{saved.Content.FullPath}.bak")).GetList("Objects")!.Count);
    }

    /// <summary>A package needn't hold rules or pictures.</summary>
    [Fact]
    public void Changes_that_are_dropped_are_gone()
    {
        using Play play = Play.Start();
        play.AllowError("File does not exist!");
        MapController map = play.BuildMap(StartAndBlock);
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

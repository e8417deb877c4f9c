using Mirevale.Editor;
using Mirevale.Editor.Hub;
using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Menus.Main;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Selection;
using Mirevale.Ui.Widgets.Buttons;
using Mirevale.Workshop.Gallery;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Editor;

public class MapCreationTests
{
    /// <summary>Clicks through the menus as a player would.</summary>
    [Fact]
    public void Player_can_create_a_map_and_find_it_after_a_restart()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Play.Start(options))
        {
            play.Tap("Create");
            Assert.Null(Scenes.First<CreateScreen>());   // unlocked with three stars
            LevelManager.Inst.GetLevelData("Level01").BestStars = 3;
            MainMenuCanvas.inst!.Draw();

            Tap(play, "Create", "CreateScreen.New", "Meadow", "OK");
            play.Wait(1);
            play.Hold(Key.Space, 0.1);   // the main button opens the editor
            play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
            play.WaitForResult(MapManager.inst.CreateNewMap(MapManager.GenerateMapId(), "Newer"));
            play.Wait(1);
            Assert.Equal((true, true), GetHints());
            play.Tap("tile");
            Assert.Equal((false, true), GetHints());
            Assert.True(play.WaitForResult(MapEditor.inst.Save()));
            play.Tap("tile");   // not saved
            Tap(play, "EditorCommand.Play");
            play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
            play.Wait(1);
            play.Hold(Key.Escape, 0.1);
            Tap(play, "Button.Menu");
            play.Until(() => Game.IsMenu && Scenes.First<MapScreen>() is { IsShown: true });
            Assert.True(Scenes.First<MapScreen>()!.UnsavedText.Object.Active);
            Game.DataManager.Save();
        }

        using Play secondRun = Play.Start(options);
        Tap(secondRun, "Create");
        secondRun.Wait(1);
        Assert.Equal(["New map", "Newer"], GetMapTiles().Select(tile => tile.NameText.Text));
        secondRun.Tap(GetMapTiles()[0].Object.Position);
        secondRun.Wait(1);
        Assert.True(Scenes.First<MapScreen>()!.UnsavedText.Object.Active);
        secondRun.Tap("MapScreen.Edit");
        secondRun.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        Assert.Equal(5, MapEditor.inst.Map.Objects.Count);
        Assert.Equal((false, false), GetHints());
    }

    [Fact]
    public void Double_click_creates_a_single_map()
    {
        using Play play = Play.Start();
        ScreenManager.inst.Create(new CreateScreenData());
        play.Wait(1);
        DoubleClick(Scenes.First<CreateTabPanel_Maps>()!.CreateButton);
        play.Wait(1);
        var dialogs = new List<SelectionScreen>();
        Scenes.All(dialogs);
        dialogs.ForEach(static dialog => dialog.Hide());
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        FlowManager.ShowMap(map);
        play.Wait(1);
        DoubleClick(Scenes.First<MapScreen>()!.CopyButton);
        play.Wait(1);
        Assert.Equal((1, 2), (dialogs.Count, MapManager.inst.MapControllers.Count));

        void DoubleClick(MButton button)
        {
            Vector2 center = button.Object.ToWorld(button.Object.Get<UiRect>()!.Rect.Center);
            play.Tap(center);
            play.Tap(center);
        }
    }

    static (bool PlaceObject, bool Play) GetHints() => (MapEditor.inst.UI.Hints.PlaceObjectHint.Active, MapEditor.inst.UI.Hints.PlayHint.Active);

    static List<MapView> GetMapTiles()
    {
        var tiles = new List<MapView>();
        Scenes.All(tiles);
        return tiles;
    }

    static void Tap(Play play, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            play.Wait(1);
            play.Tap(button);
        }
    }
}

using Mirevale.Editor;
using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Progression.Levels;

namespace Mirevale.Tests.Editor;

public class RoadTests
{
    /// <summary>As a player goes it, by the buttons that he sees.</summary>
    [Fact]
    public void From_the_menu_to_a_map_of_ones_own_and_back()
    {
        using Play play = Play.Start();
        play.Tap("Create");
        Assert.Null(Scenes.First<Mirevale.Editor.Hub.CreateScreen>());   // it takes three stars
        LevelManager.Inst.GetLevelData("Level01").BestStars = 3;
        Mirevale.Menus.Main.MainMenuCanvas.inst!.Draw();

        Tap("Create", "CreateScreen.New", "Meadow", "OK", "MapScreen.Edit");
        play.Until(() => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Tap("tile");
        Assert.Equal(4, MapEditor.inst.Map.Objects.Count);
        Assert.True(play.Result(MapEditor.inst.Save()));
        Tap("EditorCommand.Play");
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Hold(Key.Escape, 0.1);
        Tap("Button.Menu");
        play.Until(() => Game.IsMenu && Scenes.First<Mirevale.Workshop.MapPage.MapScreen>() is { IsShown: true });
        Assert.Equal(4, MapManager.inst.MapControllers.Single().Model.Meta.ObjectCount);

        void Tap(params string[] buttons)
        {
            foreach (string button in buttons)
            {
                play.Wait(1);
                play.Tap(button);
            }
        }
    }
}

using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.EndScreens;
using Mirevale.Tests.Editor;

namespace Mirevale.Tests.Maps;

public class MapEndTests
{
    [Fact]
    public void Lost_map_restarts_and_won_map_returns_to_the_menu_without_rewards()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 60 }, { "Type": 25, "Pos": "vec2(0,-0.25)", "Scale": "vec2(8,1)" }, { "Type": 2, "Pos": "vec2(4,0.86)" }""");
        GameSystem lostLevel = GameSystem.inst;
        play.LeaveStage();
        SPlayer.instance.controller.Die();
        play.Until(() => Scenes.First<LoseScreen_MapEditor>() != null);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameSystem.inst != lostLevel && Game.gameMode is { IsRunning: true });
        Assert.InRange(GameSystem.mapLoadArgs!.SessionTime, 3, 6);
        play.LeaveStage();

        Scenes.First<SEnemy>()!.controller.Die();
        play.Until(() => Scenes.First<WinScreen_MapEditor>() != null);
        WinScreen_MapEditor winScreen = Scenes.First<WinScreen_MapEditor>()!;
        Assert.Matches(@"^00:0\d\.\d{3}$", winScreen.CompletedInText.Text);
        Assert.Equal("1", winScreen.KillsText.Text);
        Assert.Empty(Game.Data.Inventory.PendingRewards);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Game.IsMenu);
    }

    [Fact]
    public void Camera_shows_the_winner_if_the_last_enemy_falls_out_of_view()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 1, "Pos": "vec2(0,-3)", "Scale": "vec2(16,3)" }, { "Type": 6 }, { "Type": 2, "Pos": "vec2(27,4)" }""");
        play.Until(static () => GameSystem.inst.Result == GameResult.Win, within: 10);
        play.Wait(1);
        Assert.True(CameraFollow.inst!.cam.View.Contains(SPlayer.instance.controller.GetCurrentRootT().Position));
    }

    [Fact]
    public void Won_playtest_returns_to_the_editor()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """{ "Type": 60 }, { "Type": 4, "Pos": "vec2(60,0)" }""");
        map.PressKeys(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.LeaveStage();
        GameSystem.ForceWin();
        play.Until(() => Scenes.First<WinScreen_MapEditor>() != null);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        map.WaitUntilOpen();
    }
}

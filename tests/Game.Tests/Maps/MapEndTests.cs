using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.EndScreens;
using Mirevale.Tests.Editor;

namespace Mirevale.Tests.Maps;

public class MapEndTests
{
    [Fact]
    public void A_lost_map_begins_anew_and_a_won_one_pays_nothing_and_leads_to_the_menu()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 60 }, { "Type": 25, "Pos": "vec2(0,-0.25)", "Scale": "vec2(8,1)" }, { "Type": 2, "Pos": "vec2(4,0.86)" }""");
        GameSystem lost = GameSystem.inst;
        play.SetOff();
        SPlayer.instance.controller.Die();
        play.Until(() => Scenes.First<LoseScreen_MapEditor>() != null);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameSystem.inst != lost && Game.gameMode is { IsRunning: true });
        Assert.InRange(GameSystem.mapLoadArgs!.SessionTime, 3, 6);
        play.SetOff();

        Scenes.First<SEnemy>()!.controller.Die();
        play.Until(() => Scenes.First<WinScreen_MapEditor>() != null);
        WinScreen_MapEditor won = Scenes.First<WinScreen_MapEditor>()!;
        Assert.Matches(@"^00:0\d\.\d{3}$", won.CompletedInText.Text);
        Assert.Equal("1", won.KillsText.Text);
        Assert.Empty(Game.Data.Inventory.PendingRewards);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Game.IsMenu);
    }

    [Fact]
    public void Who_tried_his_map_gets_back_to_the_editor_from_its_end()
    {
        using Play play = Play.Start();
        EditedMap edited = EditedMap.Open(play, """{ "Type": 60 }, { "Type": 4, "Pos": "vec2(60,0)" }""");
        edited.Keys(Key.F5);
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.SetOff();
        GameSystem.ForceWin();
        play.Until(() => Scenes.First<WinScreen_MapEditor>() != null);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        edited.WaitUntilOpen();
    }
}

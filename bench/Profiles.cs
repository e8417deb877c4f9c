using Engine;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>The profiles of players, one after the other. Each stands once its motion of 0.25 s has ended.</summary>
class Profiles : IBench
{
    public string Budget => "opened 50 ms, later 10";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);
        Measure.Print("opened for the first time", 1, Open);
        Close();
        Measure.Print("opened again", 10, Open, between: Close);

        void Close()
        {
            Scenes.First<ProfileScreen>()!.Hide();
            play.Wait(0.5);
        }
    }

    static void Open()
    {
        var player = new PlayerProperty();
        player.SetPlayer(new() { Id = 3, Username = "mireille_7", Role = RoleType.Player, Profile = new() { FavoriteWeapon = """{ "Id": "weapon.Gun_0", "Variant": "Golden" }""" } });
        ScreenManager.inst.Create(new ProfileScreenData { PlayerProperty = player });
        Loop.Frame(1 / 60f);
    }
}

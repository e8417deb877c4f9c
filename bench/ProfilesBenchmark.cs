using Engine;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures how quickly player profiles open.</summary>
class ProfilesBenchmark : IBenchmark
{
    public string Budget => "50 ms to open the first time, then 10 ms";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        Measurement.Print("opening a profile for the first time", 1, OpenProfile);
        Close();
        Measurement.Print("opening it again", 10, OpenProfile, between: Close);

        void Close()
        {
            Scenes.First<ProfileScreen>()!.Hide();
            play.Wait(0.5);
        }
    }

    static void OpenProfile()
    {
        var player = new PlayerProperty();
        player.SetPlayer(new() { Id = 3, Username = "mireille_7", Role = RoleType.Player, Profile = new() { FavoriteWeapon = """{ "Id": "weapon.Gun_0", "Variant": "Golden" }""" } });
        ScreenManager.inst.Create(new ProfileScreenData { PlayerProperty = player, Maps = new("", "", []) });
        Loop.Frame(1 / 60f);
    }
}

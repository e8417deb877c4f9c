using System.Diagnostics;
using Mirevale.Data.Records;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Tests.Online.CloudSaves;

namespace Mirevale.Tests.Online.Connection;

public sealed class OwnServerTests : IDisposable
{
    const string Variable = "mirevale_Server";

    public OwnServerTests() => Environment.SetEnvironmentVariable(Variable, "own");

    public void Dispose() => Environment.SetEnvironmentVariable(Variable, null);

    [OnLinux]
    public void It_wakes_up_behind_the_menu_and_comes_back_after_a_crash()
    {
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        play.AllowError("/config");   // these may be on their way
        play.AllowError("[ApiClient]");
        KillServer();
        play.Until(static () => !InternetChecker.Inst.IsConnected.Value);
        play.Until(static () => InternetChecker.Inst.IsConnected.Value);
        KillServer();   // or it would still publish its first maps while their folder is deleted
    }

    /// <summary>On Windows the folder of its door is named after the player.</summary>
    [OnLinux]
    public void It_is_found_by_a_name_that_its_console_writes_differently()
    {
        using var folder = new PlayerFolder();
        string room = Directory.CreateDirectory($"{Files.Data}/Jörg").FullName;
        Environment.SetEnvironmentVariable("TMPDIR", room);
        Environment.SetEnvironmentVariable("LC_ALL", "de_DE.ISO-8859-1");
        using var server = new ServerProcess();
        Environment.SetEnvironmentVariable("TMPDIR", null);
        Environment.SetEnvironmentVariable("LC_ALL", null);
        Assert.StartsWith(room, server.WaitForSocket());
        server.Dispose();
        Assert.True(SpinWait.SpinUntil(() => server.HasEnded, TimeSpan.FromSeconds(20)));
    }

    [OnLinux]
    public void Who_loses_all_elsewhere_finds_at_home_what_he_had()
    {
        using var friend = new TestServer();
        Environment.SetEnvironmentVariable(Variable, "own");
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        LevelData level = LevelManager.Inst.GetLevelData("Level01");
        level.Wins = 3;
        Go(play, friend.Address);
        Assert.Equal(3, LevelManager.Inst.GetLevelData("Level01").Wins);
        LoseAll(play);
        Assert.Equal("", CloudPlays.Wins);
        Go(play, "own");
        play.Until(static () => CloudPlays.Wins == "Level01:3", within: 30);

        Go(play, friend.Address);
        LoseAll(play);
        LevelManager.Inst.GetLevelData("Level02").Wins = 1;
        Go(play, "own");
        play.Choose();
        play.Until(static () => CloudPlays.Wins == "Level01:3", within: 30);
        KillServer();   // as above
    }

    [OnLinux]
    public void Who_has_won_nothing_at_home_still_finds_there_what_he_has_built_beside_the_maps_that_he_brings_along()
    {
        using var friend = new TestServer();
        Environment.SetEnvironmentVariable(Variable, "own");
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        Guid own = play.Result(MapManager.inst.CreateNewMap()).Model.FileId;
        Go(play, friend.Address);
        LoseAll(play);
        LevelManager.Inst.GetLevelData("Level02").Wins = 1;
        play.Result(MapManager.inst.ImportFromBytes(Packages.Map(), MapManager.MapStorageLocation.Main));
        Go(play, "own");
        play.Choose();
        play.Until(static () => Game.IsInitialized && CloudPlays.Wins == "", within: 30);
        Assert.Equal(new[] { own, Packages.Id }.Order(), MapManager.inst.MapControllers.Select(static map => map.Model.FileId).Order());
        KillServer();   // as above
    }

    [OnLinux]
    public void Whose_computer_fails_on_his_way_home_or_to_a_friend_has_there_what_he_brings_along()
    {
        foreach ((bool goesHome, bool isPutOff) in new[] { (true, false), (false, false), (true, true), (false, true) })
        {
            using var friend = new TestServer();
            using var computer = new Computer(friend);
            computer.SignIn(Computer.NewPlayer(friend), "anna@example.com");
            (string from, string to) = goesHome ? (friend.Address, "own") : ("own", friend.Address);
            Environment.SetEnvironmentVariable(Variable, from);
            string save = $"{computer.Data}/Data/GameData.json";
            byte[] last;
            using (Play play = computer.Start())
            {
                play.Until(static () => Network.ApiClient is { IsFullAccount: true }, within: 60);
                play.Wait(10);
                play.Win("Level01");
                play.Wait(40);
                last = File.ReadAllBytes(save);
                Go(play, to);
                KillServer();
            }
            File.WriteAllBytes(save, last);   // his preferences know already where he is
            if (isPutOff)
                using (Play play = computer.Start())   // where he was
                    play.Wait(10);
            Environment.SetEnvironmentVariable(Variable, to);
            using Play again = computer.Start();
            again.Until(static () => Network.ApiClient is { IsLoggedIn.Value: true }, within: 60);
            again.Wait(10);
            Assert.Equal((goesHome, isPutOff, "Level01:1"), (goesHome, isPutOff, CloudPlays.Wins));
            KillServer();   // as above
        }
    }

    static void Go(Play play, string server) => Begin(play, ServerChoice.SwitchTo(server));

    static void LoseAll(Play play) => Begin(play, Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false));

    static void Begin(Play play, Task anew) => play.Until(() => anew.IsCompleted && Game.IsInitialized);

    static void KillServer()
    {
        using Process kill = Process.Start("pkill", ["-KILL", "-f", "--", $"--private {Files.Data}"]);
        kill.WaitForExit();
    }
}

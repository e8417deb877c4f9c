using System.Diagnostics;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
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

    [LinuxFact]
    public void Server_starts_in_the_background_and_restarts_after_a_crash()
    {
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        play.AllowError("/config");   // there may be pending requests
        play.AllowError("[ApiClient]");
        KillServer();
        play.Until(static () => !InternetChecker.Inst.IsConnected.Value);
        play.Until(static () => InternetChecker.Inst.IsConnected.Value);
        KillServer();   // otherwise, it would publish maps while the test deletes their folder
    }

    /// <summary>On Windows, the path of the socket contains the user's name.</summary>
    [LinuxFact]
    public void Server_can_be_found_if_its_path_has_special_characters()
    {
        using var folder = new TemporaryDataFolder();
        string tempFolder = Directory.CreateDirectory($"{Files.Data}/Jörg").FullName;
        Environment.SetEnvironmentVariable("TMPDIR", tempFolder);
        Environment.SetEnvironmentVariable("LC_ALL", "de_DE.ISO-8859-1");
        using var server = new ServerProcess();
        Environment.SetEnvironmentVariable("TMPDIR", null);
        Environment.SetEnvironmentVariable("LC_ALL", null);
        Assert.StartsWith(tempFolder, server.WaitForSocket());
        server.Dispose();
        Assert.True(SpinWait.SpinUntil(() => server.HasEnded, TimeSpan.FromSeconds(20)));
    }

    [LinuxFact]
    public void Progress_lost_on_another_server_is_still_there_at_home()
    {
        using var friend = new TestServer();
        Environment.SetEnvironmentVariable(Variable, "own");
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        LevelData level = LevelManager.Inst.GetLevelData("Level01");
        level.Wins = 3;
        SwitchServer(play, friend.Address);
        Assert.Equal(3, LevelManager.Inst.GetLevelData("Level01").Wins);
        ResetProgress(play);
        Assert.Equal("", CloudSaveHelper.Wins);
        SwitchServer(play, "own");
        play.Until(static () => CloudSaveHelper.Wins == "Level01:3", within: 30);

        SwitchServer(play, friend.Address);
        ResetProgress(play);
        LevelManager.Inst.GetLevelData("Level02").Wins = 1;
        SwitchServer(play, "own");
        play.ChooseSave();
        play.Until(static () => CloudSaveHelper.Wins == "Level01:3", within: 30);
        KillServer();   // otherwise, it would publish maps while the test deletes their folder
    }

    [LinuxFact]
    public void Maps_from_home_and_another_server_are_merged()
    {
        using var friend = new TestServer();
        Environment.SetEnvironmentVariable(Variable, "own");
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        Guid own = play.WaitForResult(MapManager.inst.CreateNewMap()).Model.FileId;
        SwitchServer(play, friend.Address);
        ResetProgress(play);
        LevelManager.Inst.GetLevelData("Level02").Wins = 1;
        play.WaitForResult(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(), MapManager.MapStorageLocation.Main));
        SwitchServer(play, "own");
        play.ChooseSave();
        play.Until(static () => Game.IsInitialized && CloudSaveHelper.Wins == "", within: 30);
        Assert.Equal(new[] { own, TestPackages.MapId }.Order(), MapManager.inst.MapControllers.Select(static map => map.Model.FileId).Order());
        KillServer();   // otherwise, it would publish maps while the test deletes their folder
    }

    [LinuxFact]
    public void Maps_that_got_lost_on_another_server_are_kept()
    {
        using var friend = new TestServer();
        Environment.SetEnvironmentVariable(Variable, "own");
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        Guid map = play.WaitForResult(MapManager.inst.CreateNewMap()).Model.FileId;
        SwitchServer(play, friend.Address);
        MapManager.inst.OwnMaps[0].Model.Meta.Name = "Our tower";
        play.Wait(MapManager.inst.OwnMaps[0].Meta.SaveToFile());
        SwitchServer(play, "own");
        play.Until(static () => !SaveFolder.WaitingSaves.Any());
        Assert.Empty(SaveFolder.KeptSaves);   // copies of edited maps would soon push out all other backups
        SwitchServer(play, friend.Address);
        MapManager.inst.RemoveMap(map);
        SwitchServer(play, "own");
        play.Until(() => Directory.Exists($"{Files.Data}/{SaveFolder.Kept}/1/Maps/{map}"));
        KillServer();   // otherwise, it would publish maps while the test deletes their folder
    }

    [LinuxFact]
    public void Progress_survives_a_crash_while_switching_servers()
    {
        foreach ((bool goesHome, bool startsOnOldServer) in new[] { (true, false), (false, false), (true, true), (false, true) })
        {
            using var friend = new TestServer();
            using var computer = new TestComputer(friend);
            computer.SignIn(TestComputer.CreatePlayer(friend), "anna@example.com");
            (string from, string to) = goesHome ? (friend.Address, "own") : ("own", friend.Address);
            Environment.SetEnvironmentVariable(Variable, from);
            string save = $"{computer.DataFolder}/Data/GameData.json";
            byte[] oldSave;
            using (Play play = computer.Start())
            {
                play.Until(static () => Network.ApiClient is { IsFullAccount: true }, within: 60);
                play.Wait(10);
                play.WinLevel("Level01");
                play.Wait(40);
                oldSave = File.ReadAllBytes(save);
                SwitchServer(play, to);
                KillServer();
            }
            File.WriteAllBytes(save, oldSave);   // the preferences already contain the new server
            if (startsOnOldServer)
                using (Play play = computer.Start())   // still connected to the old server
                    play.Wait(10);
            Environment.SetEnvironmentVariable(Variable, to);
            using Play again = computer.Start();
            again.Until(static () => Network.ApiClient is { IsLoggedIn.Value: true }, within: 60);
            again.Wait(10);
            Assert.Equal((goesHome, startsOnOldServer, "Level01:1"), (goesHome, startsOnOldServer, CloudSaveHelper.Wins));
            KillServer();   // otherwise, it would publish maps while the test deletes their folder
        }
    }

    static void SwitchServer(Play play, string server) => WaitForRestart(play, ServerChoice.SwitchTo(server));

    static void ResetProgress(Play play) => WaitForRestart(play, Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false));

    static void WaitForRestart(Play play, Task restart) => play.Until(() => restart.IsCompleted && Game.IsInitialized);

    static void KillServer()
    {
        using Process kill = Process.Start("pkill", ["-KILL", "-f", "--", $"--private {Files.Data}"]);
        kill.WaitForExit();
    }
}

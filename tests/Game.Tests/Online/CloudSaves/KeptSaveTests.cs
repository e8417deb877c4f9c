using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Tests.Maps.Storage;

namespace Mirevale.Tests.Online.CloudSaves;

public class KeptSaveTests
{
    [Fact]
    public void Cloud_saves_only_include_the_players_own_maps()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        (Guid seenByA, Guid seenByB) = (Guid.NewGuid(), Guid.NewGuid());
        Guid own;
        using (Play play = a.Start(player))
        {
            play.Wait(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(seenByA), MapManager.MapStorageLocation.Main));
            own = play.WaitForResult(MapManager.inst.CreateNewMap()).Model.FileId;
            play.Wait(40);
        }
        using (Play play = b.Start(player, isOnline: false))
        {
            play.Wait(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(seenByB), MapManager.MapStorageLocation.Main));
            play.Wait(10);
            File.WriteAllText($"{b.DataFolder}/Data/Maps/{seenByB}/con.txt", "");   // from a version that still allowed such file names
            server.Intercept = static (call, server) => server(call);
            play.Until(() => MapManager.inst.TryGetMap(own, out _), within: 60);
            Assert.Equal(new[] { own, seenByB }.Order(), MapManager.inst.MapControllers.Select(static map => map.Model.FileId).Order());
        }
        Assert.True(Directory.Exists($"{b.DataFolder}/Kept/1/Maps/{seenByB}"));
        Assert.True(File.Exists($"{b.DataFolder}/Data/Maps/{seenByB}/con.txt"));
    }

    [Fact]
    public void Deleting_an_account_only_deletes_the_players_own_saves()
    {
        using var server = new TestServer();
        using var shared = new TestComputer(server);
        (int owner, int friend) = (TestComputer.CreatePlayer(server), TestComputer.CreatePlayer(server));
        shared.WinLevel(owner, "Level01");
        ResetGame(deletesAccount: false);
        shared.WinLevel(friend, "Level02");
        ResetGame(deletesAccount: false);
        shared.WinLevel(friend, "Level03", expectedWins: "Level02:1");
        ResetGame(deletesAccount: true);
        Assert.Equal(["Level01:1"], shared.GetKeptWins());

        void ResetGame(bool deletesAccount)
        {
            using Play play = shared.Start();
            play.Wait(10);
            Game game = Game.Inst;
            game.ResetGameFromSave(new(), removeMaps: true, keepClientAuthState: false, deleteAccount: deletesAccount).Forget();
            play.Until(() => Game.Inst != game && Game.IsInitialized);
        }
    }

    [Fact]
    public void Restored_saves_are_not_replaced_without_asking()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        b.WinLevel(player, "Level02", expectedWins: "Level01:1");
        a.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
        Directory.Delete($"{a.DataFolder}/Data", recursive: true);
        Directory.Move($"{a.DataFolder}/{SaveFolder.Kept}/1", $"{a.DataFolder}/Data");

        using Play play = a.Start();
        play.Until(static () => CloudSaveHelper.IsAskingPlayer, within: 30);
        Assert.Equal("Level01:1", CloudSaveHelper.Wins);
    }

    [Fact]
    public void Kept_saves_can_be_restored_on_another_server()
    {
        using TestServer friend = new(), home = new(isPrivate: true);
        using var computer = new TestComputer(friend);
        using (Play play = computer.Start())
        {
            play.Until(static () => Network.ApiClient is { IsFullAccount: true });
            play.Wait(10);
            play.WinLevel("Level01");
            play.Wait(40);
            Game game = Game.Inst;
            game.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: true).Forget();
            play.Until(() => Game.Inst != game && Game.IsInitialized);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        computer.WinLevel(TestComputer.CreatePlayer(friend), "Level02");
        Directory.Delete($"{computer.DataFolder}/Data", recursive: true);
        Directory.Move($"{computer.DataFolder}/{SaveFolder.Kept}/1", $"{computer.DataFolder}/Data");

        using Play again = computer.Start();
        again.ChooseSave("This computer");
        again.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
    }
}

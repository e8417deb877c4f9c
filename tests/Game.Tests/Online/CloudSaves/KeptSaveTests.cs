using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Tests.Maps.Storage;

namespace Mirevale.Tests.Online.CloudSaves;

public class KeptSaveTests
{
    [Fact]
    public void Own_maps_come_along_and_those_of_others_stay_on_their_computer()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        (Guid seenByA, Guid seenByB) = (Guid.NewGuid(), Guid.NewGuid());
        Guid own;
        using (Play play = a.Start(player))
        {
            play.Wait(MapManager.inst.ImportFromBytes(Packages.Map(seenByA), MapManager.MapStorageLocation.Main));
            own = play.Result(MapManager.inst.CreateNewMap()).Model.FileId;
            play.Wait(40);
        }
        using (Play play = b.Start(player, online: false))
        {
            play.Wait(MapManager.inst.ImportFromBytes(Packages.Map(seenByB), MapManager.MapStorageLocation.Main));
            play.Wait(10);
            File.WriteAllText($"{b.Data}/Data/Maps/{seenByB}/con.txt", "");   // came along before such names were refused
            server.Trouble = static (call, server) => server(call);
            play.Until(() => MapManager.inst.TryGetMap(own, out _), within: 60);
            Assert.Equal(new[] { own, seenByB }.Order(), MapManager.inst.MapControllers.Select(static map => map.Model.FileId).Order());
        }
        Assert.True(Directory.Exists($"{b.Data}/Kept/1/Maps/{seenByB}"));
        Assert.True(File.Exists($"{b.Data}/Data/Maps/{seenByB}/con.txt"));
    }

    [Fact]
    public void Who_deletes_his_account_leaves_no_save_of_his_and_all_of_others()
    {
        using var server = new TestServer();
        using var shared = new Computer(server);
        (int owner, int friend) = (Computer.NewPlayer(server), Computer.NewPlayer(server));
        shared.Win(owner, "Level01");
        Leave(deletesAccount: false);
        shared.Win(friend, "Level02");
        Leave(deletesAccount: false);
        shared.Win(friend, "Level03", before: "Level02:1");
        Leave(deletesAccount: true);
        Assert.Equal(["Level01:1"], shared.Kept());

        void Leave(bool deletesAccount)
        {
            using Play play = shared.Start();
            play.Wait(10);
            Game game = Game.Inst;
            game.ResetGameFromSave(new(), removeMaps: true, keepClientAuthState: false, deleteAccount: deletesAccount).Forget();
            play.Until(() => Game.Inst != game && Game.IsInitialized);
        }
    }

    [Fact]
    public void A_save_that_was_brought_back_is_not_replaced_again_unasked()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        b.Win(player, "Level02", before: "Level01:1");
        a.Win(player, "Level03", before: "Level01:1 Level02:1");
        Directory.Delete($"{a.Data}/Data", recursive: true);
        Directory.Move($"{a.Data}/{SaveFolder.Kept}/1", $"{a.Data}/Data");

        using Play play = a.Start();
        play.Until(static () => CloudPlays.IsAsked, within: 30);
        Assert.Equal("Level01:1", CloudPlays.Wins);
    }

    [Fact]
    public void A_save_that_was_kept_on_one_server_can_be_brought_back_on_another()
    {
        using TestServer friend = new(), home = new(isPrivate: true);
        using var computer = new Computer(friend);
        using (Play play = computer.Start())
        {
            play.Until(static () => Network.ApiClient is { IsFullAccount: true });
            play.Wait(10);
            play.Win("Level01");
            play.Wait(40);
            Game game = Game.Inst;
            game.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: true).Forget();
            play.Until(() => Game.Inst != game && Game.IsInitialized);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        computer.Win(Computer.NewPlayer(friend), "Level02");
        Directory.Delete($"{computer.Data}/Data", recursive: true);
        Directory.Move($"{computer.Data}/{SaveFolder.Kept}/1", $"{computer.Data}/Data");

        using Play again = computer.Start();
        again.Choose("This computer");
        again.Until(static () => CloudPlays.Wins == "Level01:1", within: 30);
    }
}

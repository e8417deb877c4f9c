using Mirevale.Online;
using Mirevale.Online.Connection;

namespace Mirevale.Tests.Online.CloudSaves;

public class TwoServersTests
{
    [Fact]
    public void Who_begins_anew_elsewhere_finds_his_wins_where_he_has_left_them()
    {
        using TestServer other = new(isPrivate: true), server = new();
        using var computer = new Computer(server);
        computer.Win(Computer.NewPlayer(server), "Level01");
        using Play play = computer.Start();
        play.Until(static () => Network.ApiClient is { IsFullAccount: true });
        play.Wait(10);
        Go(ServerChoice.SwitchTo(other.Address));
        Go(ServerChoice.SwitchTo(server.Address));
        play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 60);   // it is the same game
        Go(ServerChoice.SwitchTo(other.Address));
        Go(Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false));
        Assert.Equal("", CloudPlays.Wins);
        Go(ServerChoice.SwitchTo(server.Address));
        play.Until(static () => CloudPlays.Wins == "Level01:1", within: 60);

        void Go(Task anew) => play.Until(() => anew.IsCompleted && Game.IsInitialized);
    }

    [Fact]
    public void Who_closes_the_game_while_it_loads_on_his_way_to_a_friend_has_his_wins_there()
    {
        using TestServer friend = new(), home = new(isPrivate: true);
        using var computer = new Computer(friend);
        using (Play play = computer.Start())
        {
            play.Until(static () => Network.ApiClient is { IsFullAccount: true });
            play.Win("Level01");
            ServerChoice.SwitchTo(friend.Address).Forget();
            play.Until(() => Prefs.Text("Server") == friend.Address);
            Assert.False(Game.IsInitialized);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        computer.Win(Computer.NewPlayer(friend), "Level02", before: "Level01:1");
    }

    [Fact]
    public void Who_goes_to_another_server_right_after_a_win_has_it_on_the_first_one_too()
    {
        using TestServer other = new(isPrivate: true), server = new();
        using Computer computer = new(server), second = new(server);
        int player = Computer.NewPlayer(server);
        computer.Win(player, "Level01");
        using (Play play = computer.Start())
        {
            play.Wait(10);
            play.Win("Level02");
            Task anew = ServerChoice.SwitchTo(other.Address);
            play.Until(() => anew.IsCompleted && Game.IsInitialized);
        }
        second.Win(player, "Level03", before: "Level01:1 Level02:1");
    }
}

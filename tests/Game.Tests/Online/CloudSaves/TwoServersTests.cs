using Mirevale.Online;
using Mirevale.Online.Connection;

namespace Mirevale.Tests.Online.CloudSaves;

public class TwoServersTests
{
    [Fact]
    public void Starting_over_on_one_server_keeps_the_progress_on_the_other()
    {
        using TestServer other = new(isPrivate: true), server = new();
        using var computer = new TestComputer(server);
        computer.WinLevel(TestComputer.CreatePlayer(server), "Level01");
        using Play play = computer.Start();
        play.Until(static () => Network.ApiClient is { IsFullAccount: true });
        play.Wait(10);
        WaitForRestart(ServerChoice.SwitchTo(other.Address));
        WaitForRestart(ServerChoice.SwitchTo(server.Address));
        play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 60);   // still the same save
        WaitForRestart(ServerChoice.SwitchTo(other.Address));
        WaitForRestart(Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false));
        Assert.Equal("", CloudSaveHelper.Wins);
        WaitForRestart(ServerChoice.SwitchTo(server.Address));
        play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 60);

        void WaitForRestart(Task restart) => play.Until(() => restart.IsCompleted && Game.IsInitialized);
    }

    [Fact]
    public void Quitting_while_switching_servers_keeps_progress()
    {
        using TestServer friend = new(), home = new(isPrivate: true);
        using var computer = new TestComputer(friend);
        using (Play play = computer.Start())
        {
            play.Until(static () => Network.ApiClient is { IsFullAccount: true });
            play.WinLevel("Level01");
            ServerChoice.SwitchTo(friend.Address).Forget();
            play.Until(() => Prefs.Text("Server") == friend.Address);
            Assert.False(Game.IsInitialized);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        computer.WinLevel(TestComputer.CreatePlayer(friend), "Level02", expectedWins: "Level01:1");
    }

    [Fact]
    public void Switching_servers_uploads_the_latest_progress_first()
    {
        using TestServer other = new(isPrivate: true), server = new();
        using TestComputer computer = new(server), second = new(server);
        int player = TestComputer.CreatePlayer(server);
        computer.WinLevel(player, "Level01");
        using (Play play = computer.Start())
        {
            play.Wait(10);
            play.WinLevel("Level02");
            Task restart = ServerChoice.SwitchTo(other.Address);
            play.Until(() => restart.IsCompleted && Game.IsInitialized);
        }
        second.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
    }
}

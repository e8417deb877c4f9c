using Microsoft.AspNetCore.Http;
using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Online;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.CloudSaves;

public sealed class SaveOwnershipTests : IDisposable
{
    readonly TestServer _server = new();
    readonly TestComputer _computer, _otherComputer;
    int _anna, _ben;

    public SaveOwnershipTests()
    {
        (_computer, _otherComputer) = (new(_server), new(_server));
        (_anna, _ben) = (TestComputer.CreatePlayer(_server), TestComputer.CreatePlayer(_server));
    }

    public void Dispose()
    {
        _computer.Dispose();
        _otherComputer.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Crashing_while_deleting_a_save_does_not_leave_it_to_others()
    {
        _computer.WinLevel(_anna, "Level01");
        (string save, string kept) = ($"{_computer.DataFolder}/{SaveFolder.Current}/{SaveFolder.ProgressFile}", $"{_computer.DataFolder}/{SaveFolder.Kept}");
        File.WriteAllText(kept, "");   // prevents the game from moving the save there
        byte[] last;
        using (Play play = _computer.Start())
        {
            play.AllowError("Can't replace the save");
            play.Wait(10);
            Assert.False(play.WaitForResult(Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false, deleteAccount: true)));
            last = File.ReadAllBytes(save);
        }
        File.WriteAllBytes(save, last);
        File.Delete(kept);
        _computer.WinLevel(_ben, "Level02");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Recent_progress_survives_restoring_a_server_backup(bool hasAccount)
    {
        using ServerBackup before = new(_server);
        _anna = TestComputer.CreatePlayer(_server);
        _computer.SignIn(_anna, "anna@example.com");
        _computer.WinLevel(_anna, "Level01");
        using ServerBackup playSignedOut = new(_server);
        using (Play play = _computer.Start())
        {
            play.Wait(10);
            play.WinLevel("Level02");
            play.Wait(40);
            (hasAccount ? playSignedOut : before).Restore();
            SignOut(play);
        }
        if (!hasAccount)
            _anna = TestComputer.CreatePlayer(_server);
        _computer.SignIn(_anna, "anna@example.com");
        _computer.WinLevel(_anna, "Level03", expectedWins: "Level01:1 Level02:1");
        _otherComputer.WinLevel(_anna, "Level04", expectedWins: "Level01:1 Level02:1 Level03:1");
    }

    [Fact]
    public void Players_on_the_same_computer_have_separate_saves()
    {
        _computer.WinLevel(_anna, "Level01");
        _computer.WinLevel(_ben, "Level02");
        _computer.WinLevel(_anna, "Level03", expectedWins: "Level01:1");
        _computer.WinLevel(_ben, "Level04", expectedWins: "Level02:1");
        _otherComputer.WinLevel(_anna, "Level05", expectedWins: "Level01:1 Level03:1");
    }

    [Fact]
    public void Servers_can_only_change_the_player_once_without_a_sign_in()
    {
        _computer.WinLevel(_anna, "Level01");
        int id = 1000;
        _server.Intercept = (call, server) => call.Request.Path == $"/{ApiPaths.AccountLogin}" ? call.Response.WriteAsync($$"""{ "Player": { "Id": {{++id}} } }""") : server(call);
        using (Play play = _computer.Start())
            for (int i = 0; i < 4; i++)
            {
                play.Wait(20);
                Game.Inst.Restart().Forget();
            }
        Assert.Single(Directory.GetDirectories($"{_computer.DataFolder}/{SaveFolder.Waiting}"));
        _server.Intercept = static (call, server) => server(call);
        _computer.WinLevel(_anna, "Level02", expectedWins: "Level01:1");
    }

    [Fact]
    public void Saves_that_were_never_uploaded_are_kept_for_their_owner()
    {
        _server.FailRequests(ApiPaths.CloudSavePull);
        using (Play play = _computer.Start(_anna))
        {
            play.AllowError(ApiPaths.CloudSavePull);
            play.Wait(10);
            play.WinLevel("Level01");
            play.Wait(6);
        }
        _server.Intercept = static (call, server) => server(call);
        _computer.WinLevel(_ben, "Level02");
        _computer.WinLevel(_anna, "Level03", expectedWins: "Level01:1");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Older_uploads_after_a_server_restore_do_not_discard_progress(bool hasOtherWin)
    {
        _computer.WinLevel(_anna, "Level01");
        using ServerBackup copy = new(_server);
        _computer.WinLevel(_anna, "Level02", expectedWins: "Level01:1");
        using (Play play = _otherComputer.Start(_anna))
        {
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1 Level02:1", within: 30);
            play.Wait(10);
            EconomyManager.Inst.Add(new(CurrencyType.Gems, 500));
            play.Wait(40);
        }
        copy.Restore();
        using (Play play = _computer.Start())
        {
            play.Wait(10);
            if (hasOtherWin)
                play.WinLevel("Level03");
            play.Wait(40);
            Assert.False(CloudSaveHelper.IsAskingPlayer);
        }
        using Play again = _otherComputer.Start();
        again.Wait(40);
        Assert.Equal((500, hasOtherWin), (EconomyManager.Inst.Get(CurrencyType.Gems).Amount, CloudSaveHelper.IsAskingPlayer));
    }

    [Fact]
    public void Progress_made_while_signed_out_is_not_replaced_without_asking()
    {
        WinAndSignOut(static _ => EconomyManager.Inst.Add(new(CurrencyType.Gems, 500)));
        using Play again = _computer.Start(_anna);
        again.Until(static () => CloudSaveHelper.IsAskingPlayer, within: 30);
        Assert.Equal(500, EconomyManager.Inst.Get(CurrencyType.Gems).Amount);
        again.ChooseSave();
        again.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
        again.Wait(40);
        Assert.False(CloudSaveHelper.IsAskingPlayer);
    }

    [Fact]
    public void Damaged_saves_fall_back_to_their_previous_version()
    {
        using ServerBackup copy = new(_server);
        WinAndSignOut(static _ => { });
        copy.Restore();   // now the server doesn't have the save either
        File.WriteAllText($"{_computer.DataFolder}/{SaveFolder.Waiting}/1/{SaveFolder.ProgressFile}", "");
        using Play again = _computer.Start(_anna);
        again.AllowError("can't be read");
        again.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
    }

    [Fact]
    public void Choices_on_different_computers_are_not_overridden_without_asking()
    {
        WinAndSignOut(static play => play.WinLevel("Level02"));
        using (Play play = _otherComputer.Start(isOnline: false))
        {
            play.WinLevel("Level03");
            play.Wait(6);
        }
        _server.Intercept = static (call, server) => server(call);
        using (Play play = _otherComputer.Start(_anna))
        {
            play.ChooseSave("This computer");
            play.Wait(60);
        }
        using Play again = _computer.Start(_anna);
        again.ChooseSave("Before you signed out");
        again.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
        again.ChooseSave("The server");
        again.Until(static () => CloudSaveHelper.Wins == "Level03:1", within: 30);
    }

    [Theory]
    [InlineData("After you signed out")]
    [InlineData("Before you signed out")]
    public void Neither_save_is_lost_if_the_disk_is_full(string choice)
    {
        WinAndSignOut(static _ => EconomyManager.Inst.Add(new(CurrencyType.Gems, 500)));
        string kept = $"{_computer.DataFolder}/{SaveFolder.Kept}";
        File.WriteAllText(kept, "");   // prevents the game from creating this folder
        using (Play play = _computer.Start(_anna))
        {
            play.AllowError("Can't replace the save");
            play.AllowError("Can't resolve a save conflict");
            play.ChooseSave(choice);
            play.Wait(70);
            Assert.Equal((500, false), (EconomyManager.Inst.Get(CurrencyType.Gems).Amount, CloudSaveHelper.IsAskingPlayer));
        }
        File.Delete(kept);
        using Play again = _computer.Start();
        again.Until(static () => CloudSaveHelper.IsAskingPlayer, within: 30);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Saves_without_marks_only_conflict_after_a_server_restore(bool isRestored)
    {
        _computer.WinLevel(_anna, "Level01");
        using ServerBackup copy = new(_server);
        using (Play play = _computer.Start())
        {
            play.Wait(10);
            play.WinLevel("Level02");
            play.Wait(40);
            Game.Data.Meta.Marks.Clear();
            play.Wait(6);
        }
        if (isRestored)
            copy.Restore();
        using Play again = _computer.Start();
        again.Wait(40);
        Assert.Equal(("Level01:1 Level02:1", isRestored), (CloudSaveHelper.Wins, CloudSaveHelper.IsAskingPlayer));
    }

    /// <param name="playSignedOut">What the player does while signed out.</param>
    void WinAndSignOut(Action<Play> playSignedOut)
    {
        _computer.WinLevel(_anna, "Level01");
        using Play play = _computer.Start();
        play.Wait(10);
        SignOut(play);
        playSignedOut(play);
        play.Wait(6);
    }

    static void SignOut(Play play)
    {
        play.Wait(Network.ApiClient!.PushSaveBeforeLogOut());
        Network.ApiClient.LogOut();
        play.Wait(Game.Inst.BeginNewGame(keepClientAuthState: false));
        play.Until(static () => Game.IsInitialized);
        Assert.Equal("", CloudSaveHelper.Wins);
    }
}

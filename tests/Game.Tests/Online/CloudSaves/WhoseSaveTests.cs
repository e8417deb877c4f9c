using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Online;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.CloudSaves;

public sealed class WhoseSaveTests : IDisposable
{
    readonly TestServer _server = new();
    readonly Computer _computer, _other;
    int _anna, _ben;

    public WhoseSaveTests()
    {
        (_computer, _other) = (new(_server), new(_server));
        (_anna, _ben) = (Computer.NewPlayer(_server), Computer.NewPlayer(_server));
    }

    public void Dispose()
    {
        _computer.Dispose();
        _other.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Whose_computer_fails_while_he_gives_up_his_game_leaves_it_to_nobody_else()
    {
        _computer.Win(_anna, "Level01");
        (string save, string kept) = ($"{_computer.Data}/{SaveFolder.Current}/{SaveFolder.Progress}", $"{_computer.Data}/{SaveFolder.Kept}");
        File.WriteAllText(kept, "");   // so it goes no further
        byte[] last;
        using (Play play = _computer.Start())
        {
            play.AllowError("Can't save another game");
            play.Wait(10);
            Assert.False(play.Result(Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false, deleteAccount: true)));
            last = File.ReadAllBytes(save);
        }
        File.WriteAllBytes(save, last);
        File.Delete(kept);
        _computer.Win(_ben, "Level02");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_came_since_a_copy_that_the_host_puts_back_is_there_for_who_signs_out_and_in(bool hasAccount)
    {
        using HostCopy before = new(_server);
        _anna = Computer.NewPlayer(_server);
        _computer.SignIn(_anna, "anna@example.com");
        _computer.Win(_anna, "Level01");
        using HostCopy since = new(_server);
        using (Play play = _computer.Start())
        {
            play.Wait(10);
            play.Win("Level02");
            play.Wait(40);
            (hasAccount ? since : before).PutBack();
            SignOut(play);
        }
        if (!hasAccount)
            _anna = Computer.NewPlayer(_server);
        _computer.SignIn(_anna, "anna@example.com");
        _computer.Win(_anna, "Level03", before: "Level01:1 Level02:1");
        _other.Win(_anna, "Level04", before: "Level01:1 Level02:1 Level03:1");
    }

    [Fact]
    public void Who_signs_in_where_anothers_session_has_ended_has_his_own_game_and_leaves_the_others()
    {
        _computer.Win(_anna, "Level01");
        _computer.Win(_ben, "Level02");
        _computer.Win(_anna, "Level03", before: "Level01:1");
        _computer.Win(_ben, "Level04", before: "Level02:1");
        _other.Win(_anna, "Level05", before: "Level01:1 Level03:1");
    }

    [Fact]
    public void Who_signs_in_over_a_save_that_has_never_come_to_the_server_leaves_it_too()
    {
        _server.Refuse(ApiPaths.CloudSavePull);
        using (Play play = _computer.Start(_anna))
        {
            play.AllowError(ApiPaths.CloudSavePull);
            play.Wait(10);
            play.Win("Level01");
            play.Wait(6);
        }
        _server.Trouble = static (call, server) => server(call);
        _computer.Win(_ben, "Level02");
        _computer.Win(_anna, "Level03", before: "Level01:1");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_has_earned_at_one_computer_stays_though_the_other_has_sent_its_save_to_a_server_that_was_put_back(bool winsThere)
    {
        _computer.Win(_anna, "Level01");
        using HostCopy copy = new(_server);
        _computer.Win(_anna, "Level02", before: "Level01:1");
        using (Play play = _other.Start(_anna))
        {
            play.Until(static () => CloudPlays.Wins == "Level01:1 Level02:1", within: 30);
            play.Wait(10);
            EconomyManager.Inst.Add(new(CurrencyType.Gems, 500));
            play.Wait(40);
        }
        copy.PutBack();
        using (Play play = _computer.Start())
        {
            play.Wait(10);
            if (winsThere)
                play.Win("Level03");
            play.Wait(40);
            Assert.False(CloudPlays.IsAsked);
        }
        using Play again = _other.Start();
        again.Wait(40);
        Assert.Equal((500, winsThere), (EconomyManager.Inst.Get(CurrencyType.Gems).Amount, CloudPlays.IsAsked));
    }

    [Fact]
    public void Who_has_earned_something_since_he_signed_out_is_asked_before_it_gives_way()
    {
        WinAndSignOut(static _ => EconomyManager.Inst.Add(new(CurrencyType.Gems, 500)));
        using Play again = _computer.Start(_anna);
        again.Until(static () => CloudPlays.IsAsked, within: 30);
        Assert.Equal(500, EconomyManager.Inst.Get(CurrencyType.Gems).Amount);
        again.Choose();
        again.Until(static () => CloudPlays.Wins == "Level01:1", within: 30);
        again.Wait(40);
        Assert.False(CloudPlays.IsAsked);
    }

    [Fact]
    public void Whose_save_was_damaged_while_it_waited_finds_what_was_written_before()
    {
        using HostCopy copy = new(_server);
        WinAndSignOut(static _ => { });
        copy.PutBack();   // nor has the server anything
        File.WriteAllText($"{_computer.Data}/{SaveFolder.Waiting}/1/{SaveFolder.Progress}", "");
        using Play again = _computer.Start(_anna);
        again.AllowError("can't be read");
        again.Until(static () => CloudPlays.Wins == "Level01:1", within: 30);
    }

    [Fact]
    public void What_he_has_just_chosen_here_gives_way_to_what_he_chose_elsewhere_only_if_he_says_so()
    {
        WinAndSignOut(static play => play.Win("Level02"));
        using (Play play = _other.Start(online: false))
        {
            play.Win("Level03");
            play.Wait(6);
        }
        _server.Trouble = static (call, server) => server(call);
        using (Play play = _other.Start(_anna))
        {
            play.Choose("This computer");
            play.Wait(60);
        }
        using Play again = _computer.Start(_anna);
        again.Choose("When you signed out");
        again.Until(static () => CloudPlays.Wins == "Level01:1", within: 30);
        again.Choose("The server");
        again.Until(static () => CloudPlays.Wins == "Level03:1", within: 30);
    }

    [Theory]
    [InlineData("Played here since")]
    [InlineData("When you signed out")]
    public void Who_chooses_while_the_disk_has_no_room_loses_neither_game_and_is_asked_again_only_at_the_next_start(string choice)
    {
        WinAndSignOut(static _ => EconomyManager.Inst.Add(new(CurrencyType.Gems, 500)));
        string kept = $"{_computer.Data}/{SaveFolder.Kept}";
        File.WriteAllText(kept, "");   // no folder can be made there
        using (Play play = _computer.Start(_anna))
        {
            play.AllowError("Can't save another game");
            play.AllowError("A save waits on");
            play.Choose(choice);
            play.Wait(70);
            Assert.Equal((500, false), (EconomyManager.Inst.Get(CurrencyType.Gems).Amount, CloudPlays.IsAsked));
        }
        File.Delete(kept);
        using Play again = _computer.Start();
        again.Until(static () => CloudPlays.IsAsked, within: 30);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_save_from_before_plays_on_unless_the_host_has_put_back_an_older_one(bool isPutBack)
    {
        _computer.Win(_anna, "Level01");
        using HostCopy copy = new(_server);
        using (Play play = _computer.Start())
        {
            play.Wait(10);
            play.Win("Level02");
            play.Wait(40);
            Game.Data.Meta.Marks.Clear();
            play.Wait(6);
        }
        if (isPutBack)
            copy.PutBack();
        using Play again = _computer.Start();
        again.Wait(40);
        Assert.Equal(("Level01:1 Level02:1", isPutBack), (CloudPlays.Wins, CloudPlays.IsAsked));
    }

    /// <param name="since">What he does while he is signed out.</param>
    void WinAndSignOut(Action<Play> since)
    {
        _computer.Win(_anna, "Level01");
        using Play play = _computer.Start();
        play.Wait(10);
        SignOut(play);
        since(play);
        play.Wait(6);
    }

    static void SignOut(Play play)
    {
        play.Wait(Network.ApiClient!.PushSaveBeforeLogOut());
        Network.ApiClient.LogOut();
        play.Wait(Game.Inst.BeginNewGame(keepClientAuthState: false));
        play.Until(static () => Game.IsInitialized);
        Assert.Equal("", CloudPlays.Wins);
    }
}

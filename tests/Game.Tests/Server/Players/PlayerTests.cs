using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Newtonsoft.Json;
using static Tolvar.Shared.ClaimReferrerResponse.Outcome;

namespace Mirevale.Tests.Server.Players;

public sealed class PlayerTests : IDisposable
{
    readonly ServerTime _time = new();
    readonly TestServer _server;
    readonly Visitor _ann, _ben;

    public PlayerTests()
    {
        _server = new(configure: _time.Use);
        (_ann, _ben) = (Visitor.Player(_server), Visitor.Player(_server));
    }

    public void Dispose()
    {
        _ann.Dispose();
        _ben.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(null, GameError.DisplayNameFormatIsInvalid)]
    [InlineData("Ben", GameError.DisplayNameFormatIsInvalid)]
    [InlineData("Benjamin_the_greatest", GameError.DisplayNameFormatIsInvalid)]
    [InlineData("Zoë_the_cat", GameError.DisplayNameFormatIsInvalid)]
    [InlineData("<b>Benny", GameError.DisplayNameFormatIsInvalid)]
    [InlineData("aNNA", GameError.DisplayNameIsTaken)]
    [InlineData("Benny", GameError.None)]
    public void A_name_is_chosen_once_and_is_nobody_elses(string? name, GameError error)
    {
        Assert.Equal(GameError.None, SetName(_ann, "Anna"));
        Assert.Equal(GameError.DisplayNameIsAlreadySet, SetName(_ann, "Annabel"));
        Assert.Equal(error, SetName(_ben, name));
        Assert.Equal(error == GameError.None ? name : null, Get(_ben).Username);
        Assert.Equal(error is GameError.DisplayNameIsTaken or GameError.None ? UsernameAvailableResponse.Outcome.IsAlreadyTaken : default,
            _ann.Ask<UsernameAvailableResponse>(ApiPaths.UsernameAvailable, new UsernameAvailableRequest { Username = name }).Type);
    }

    [Theory]
    [InlineData("ann", 0, Success)]
    [InlineData("ann", 7.1, TooLateToActivate)]
    [InlineData("ben", 0, CantSpecifyYourself)]
    [InlineData("1", 0, ReferrerNotFound)]
    [InlineData("ZZZ", 0, ReferrerNotFound)]
    [InlineData("ZZZZZZZZZZZZZZZZZZZZ", 0, ReferrerNotFound)]
    [InlineData("-1", 0, ReferrerNotFound)]
    [InlineData(null, 0, ReferrerNotFound)]
    public void Who_was_brought_by_a_friend_says_so_within_a_week(string? code, double days, ClaimReferrerResponse.Outcome outcome)
    {
        _time.Ahead = TimeSpan.FromDays(days);
        code = code switch { "ann" => SharedUtils.EncodeIdToBase36(_ann.Id).ToLowerInvariant(), "ben" => SharedUtils.EncodeIdToBase36(_ben.Id), _ => code };
        var check = _ben.Ask<CheckReferrerResponse>(ApiPaths.ReferrerCheck, new CheckReferrerRequest { ReferrerCode = code });
        Assert.Equal((outcome, outcome == Success ? _ann.Id : null), (check.Type, check.ReferrerPlayer?.Id));
        Assert.Equal(outcome, Claim(code));
        Assert.Equal(outcome == Success ? [_ann.Id, _ben.Id] : [], Rewarded());
        if (outcome != Success)
            return;
        _ann.Ask<DeleteAccountResponse>(ApiPaths.AccountDelete);
        Assert.Equal(AlreadyHasReferrer, Claim(code));
    }

    [Fact]
    public void Who_deletes_his_account_and_comes_back_can_t_be_invited_again()
    {
        foreach (ClaimReferrerResponse.Outcome outcome in new[] { Success, AlreadyHasReferrer, AlreadyHasReferrer })
        {
            using IServiceScope call = _server.Services.CreateScope();
            using Visitor guest = Visitor.Player(_server, call.ServiceProvider.GetRequiredService<PlayerStore>().Create(AuthProviders.Email, [7]));
            Assert.Equal(outcome, guest.Ask<ClaimReferrerResponse>(ApiPaths.ReferrerClaim, new ClaimReferrerRequest { ReferrerCode = SharedUtils.EncodeIdToBase36(_ann.Id) }).Type);
            Assert.Equal(DeleteAccountResponse.Outcome.Success, guest.Ask<DeleteAccountResponse>(ApiPaths.AccountDelete).Type);
        }
    }

    [Fact]
    public void Statistics_are_the_known_ones_and_boards_grow_as_fast_as_one_can_play()
    {
        Report("""[{ "Id": "Kills", "Value": 1000 }]""");   // where he begins
        _time.Ahead += TimeSpan.FromMinutes(2);
        Report("""[{ "Id": "Kills", "Value": 5000 }, { "Id": "Kills", "Value": 1 }, { "Id": "Kills", "Value": 9000 }, { "Id": "Coins", "Value": 99 }, { "Id": "Wins", "Value": -3 }, { "Id": null }, null]""");
        Assert.Equal([("Kills", 5000L)], Get(_ben, _ann.Id).Progress!.Stats.Select(static stat => (stat.Id, stat.Value)));
        var board = _ann.Ask<LeaderboardGetResponse>(ApiPaths.LeaderboardGet, new LeaderboardGetRequest { Args = new() { Type = LeaderboardType.Kills } });
        Assert.Equal(120, board.Requestee!.Value);

        void Report(string stats) => Assert.Equal(200, _ann.Send(ApiPaths.StatsUpdate, $$"""{ "Stats": {{stats}} }""").Status);
    }

    [Fact]
    public void Coins_and_codes_are_nobody_elses_business()
    {
        (PlayerModel own, PlayerModel others) = (Get(_ann), Get(_ben, _ann.Id));
        Assert.Equal(GameCommon.CreateAccountCoinsBonus, own.Progress!.Stats.Single(static stat => stat.Id == PlayerStats.Coins).Value);
        Assert.Equal(SharedUtils.EncodeIdToBase36(_ann.Id), own.Metadata!.MyReferrerCode);
        Assert.Equal((_ann.Id, 0, null), (others.Id, others.Progress!.Stats.Count, others.Metadata));
        Assert.Null(_ben.Ask<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { PlayerId = 999 }).Player);
    }

    ClaimReferrerResponse.Outcome Claim(string? code) => _ben.Ask<ClaimReferrerResponse>(ApiPaths.ReferrerClaim, new ClaimReferrerRequest { ReferrerCode = code }).Type;

    static GameError SetName(Visitor who, string? name) => who.Ask<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = name }).Error;

    static PlayerModel Get(Visitor who, int? player = null) => who.Ask<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { PlayerId = player, Args = GetPlayerDataArgs.All }).Player!;

    /// <summary>Those for whom fifty coins wait.</summary>
    int[] Rewarded()
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        return [.. db.Query<(int Player, string Reward)>("SELECT player, reward FROM rewards WHERE claimed IS NULL ORDER BY player")
            .Where(static row => JsonConvert.DeserializeObject<Reward>(row.Reward) is RewardCurrency { Amount: GameCommon.InviteRefBonusCoins, CurrencyType: CurrencyType.Coins })
            .Select(static row => row.Player)];
    }
}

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
    readonly TestClock _clock = new();
    readonly TestServer _server;
    readonly TestClient _ann, _ben;

    public PlayerTests()
    {
        _server = new(configure: _clock.AddTo);
        (_ann, _ben) = (TestClient.SignIn(_server), TestClient.SignIn(_server));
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
    public void Names_are_unique_and_can_only_be_set_once(string? name, GameError error)
    {
        Assert.Equal(GameError.None, SetName(_ann, "Anna"));
        Assert.Equal(GameError.DisplayNameIsAlreadySet, SetName(_ann, "Annabel"));
        Assert.Equal(error, SetName(_ben, name));
        Assert.Equal(error == GameError.None ? name : null, GetPlayer(_ben).Username);
        Assert.Equal(error is GameError.DisplayNameIsTaken or GameError.None ? UsernameAvailableResponse.Outcome.IsAlreadyTaken : default,
            _ann.Post<UsernameAvailableResponse>(ApiPaths.UsernameAvailable, new UsernameAvailableRequest { Username = name }).Type);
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
    public void New_players_can_name_their_referrer_within_a_week(string? code, double days, ClaimReferrerResponse.Outcome outcome)
    {
        _clock.Offset = TimeSpan.FromDays(days);
        code = code switch { "ann" => SharedUtils.EncodeIdToBase36(_ann.Id).ToLowerInvariant(), "ben" => SharedUtils.EncodeIdToBase36(_ben.Id), _ => code };
        var check = _ben.Post<CheckReferrerResponse>(ApiPaths.ReferrerCheck, new CheckReferrerRequest { ReferrerCode = code });
        Assert.Equal((outcome, outcome == Success ? _ann.Id : null), (check.Type, check.ReferrerPlayer?.Id));
        Assert.Equal(outcome, ClaimReferrer(code));
        Assert.Equal(outcome == Success ? [_ann.Id, _ben.Id] : [], GetRewardedPlayers());
        if (outcome != Success)
            return;
        _ann.Post<DeleteAccountResponse>(ApiPaths.AccountDelete);
        Assert.Equal(AlreadyHasReferrer, ClaimReferrer(code));
    }

    [Fact]
    public void Players_who_delete_their_account_cannot_be_referred_again()
    {
        foreach (ClaimReferrerResponse.Outcome outcome in new[] { Success, AlreadyHasReferrer, AlreadyHasReferrer })
        {
            using IServiceScope scope = _server.Services.CreateScope();
            using TestClient guest = TestClient.SignIn(_server, scope.ServiceProvider.GetRequiredService<PlayerStore>().Create(AuthProviders.Email, [7]));
            Assert.Equal(outcome, guest.Post<ClaimReferrerResponse>(ApiPaths.ReferrerClaim, new ClaimReferrerRequest { ReferrerCode = SharedUtils.EncodeIdToBase36(_ann.Id) }).Type);
            Assert.Equal(DeleteAccountResponse.Outcome.Success, guest.Post<DeleteAccountResponse>(ApiPaths.AccountDelete).Type);
        }
    }

    [Fact]
    public void Unknown_stats_are_ignored_and_scores_grow_at_a_plausible_rate()
    {
        Report("""[{ "Id": "Kills", "Value": 1000 }]""");   // only sets the starting point, and doesn't count
        _clock.Offset += TimeSpan.FromMinutes(2);
        Report("""[{ "Id": "Kills", "Value": 5000 }, { "Id": "Kills", "Value": 1 }, { "Id": "Kills", "Value": 9000 }, { "Id": "Coins", "Value": 99 }, { "Id": "Wins", "Value": -3 }, { "Id": null }, null]""");
        Assert.Equal([("Kills", 5000L)], GetPlayer(_ben, _ann.Id).Progress!.Stats.Select(static stat => (stat.Id, stat.Value)));
        var leaderboard = _ann.Post<LeaderboardGetResponse>(ApiPaths.LeaderboardGet, new LeaderboardGetRequest { Args = new() { Type = LeaderboardType.Kills } });
        Assert.Equal(120, leaderboard.Requestee!.Value);

        void Report(string stats) => Assert.Equal(200, _ann.Send(ApiPaths.StatsUpdate, $$"""{ "Stats": {{stats}} }""").Status);
    }

    [Fact]
    public void Coins_and_referral_codes_are_private()
    {
        (PlayerModel ownModel, PlayerModel publicModel) = (GetPlayer(_ann), GetPlayer(_ben, _ann.Id));
        Assert.Equal(GameCommon.CreateAccountCoinsBonus, ownModel.Progress!.Stats.Single(static stat => stat.Id == PlayerStats.Coins).Value);
        Assert.Equal(SharedUtils.EncodeIdToBase36(_ann.Id), ownModel.Metadata!.MyReferrerCode);
        Assert.Equal((_ann.Id, 0, null), (publicModel.Id, publicModel.Progress!.Stats.Count, publicModel.Metadata));
        Assert.Null(_ben.Post<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { PlayerId = 999 }).Player);
    }

    ClaimReferrerResponse.Outcome ClaimReferrer(string? code) => _ben.Post<ClaimReferrerResponse>(ApiPaths.ReferrerClaim, new ClaimReferrerRequest { ReferrerCode = code }).Type;

    static GameError SetName(TestClient client, string? name) => client.Post<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = name }).Error;

    static PlayerModel GetPlayer(TestClient client, int? player = null) => client.Post<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { PlayerId = player, Args = GetPlayerDataArgs.All }).Player!;

    /// <summary>Returns the players who can claim a referral bonus.</summary>
    int[] GetRewardedPlayers()
    {
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        return [.. db.Query<(int Player, string Reward)>("SELECT player, reward FROM rewards WHERE claimed IS NULL ORDER BY player")
            .Where(static row => JsonConvert.DeserializeObject<Reward>(row.Reward) is RewardCurrency { Amount: GameCommon.InviteRefBonusCoins, CurrencyType: CurrencyType.Coins })
            .Select(static row => row.Player)];
    }
}

using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Inbox;
using static Tolvar.Shared.ClaimReferrerResponse;

namespace Mirevale.Server.Players;

/// <summary>Gives players a week after joining to name the friend who referred them. Both receive a reward.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class ReferrerController(SqliteConnection db, PlayerStore players, InboxStore inbox, TimeProvider time) : ControllerBase
{
    static readonly TimeSpan ClaimPeriod = TimeSpan.FromDays(7);

    [HttpPost(ApiPaths.ReferrerCheck)]
    public CheckReferrerResponse CheckReferrer(CheckReferrerRequest request)
    {
        Outcome outcome = FindFriend(request.ReferrerCode, out int friend);
        return new(outcome) { ReferrerPlayer = outcome == Outcome.Success ? players.GetPublicModel(friend, new() { IncludeProfile = true }) : null };
    }

    [Transaction, HttpPost(ApiPaths.ReferrerClaim)]
    public ClaimReferrerResponse ClaimReferrer(ClaimReferrerRequest request)
    {
        Outcome outcome = FindFriend(request.ReferrerCode, out int friend);
        if (outcome != Outcome.Success)
            return new(outcome);
        db.Execute("UPDATE players SET referrer = @friend WHERE id = @player", new { friend, player = User.GetPlayerId() });
        foreach ((int rewarded, int other) in new[] { (User.GetPlayerId(), friend), (friend, User.GetPlayerId()) })
            inbox.AddReward(rewarded, new RewardCurrency { CurrencyType = CurrencyType.Coins, Amount = GameCommon.InviteRefBonusCoins }, players.GetRow(other)?.Name);
        return new(Outcome.Success);
    }

    Outcome FindFriend(string? code, out int friend)
    {
        friend = DecodePlayerId(code);
        return players.GetRow(User.GetPlayerId()) is not { } row ? Outcome.PlayerNotFound
            : row.Referrer != null ? Outcome.AlreadyHasReferrer
            : friend == row.Id ? Outcome.CantSpecifyYourself
            : time.GetUnixTimeAgo(ClaimPeriod) > row.Created ? Outcome.TooLateToActivate
            : friend <= PlayerModel.GuestId || players.GetRow(friend) == null ? Outcome.ReferrerNotFound
            : Outcome.Success;
    }

    /// <summary>Decodes a referral code into a player ID, or returns 0 if the code is invalid.</summary>
    static int DecodePlayerId(string? code)
    {
        try
        {
            return checked((int)SharedUtils.DecodeBase36ToId(code ?? ""));
        }
        catch (Exception e) when (e is ArgumentException or OverflowException)
        {
            return 0;
        }
    }
}

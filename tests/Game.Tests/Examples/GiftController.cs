using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using static Mirevale.Tests.Examples.GiveCoinsResponse;
using ControllerBase = Microsoft.AspNetCore.Mvc.ControllerBase;   // not the game's own class of that name

namespace Mirevale.Tests.Examples;

[ApiController, RequirePermission(PermissionType.Player_Common)]   // not for guests
public class GiftController(PlayerStore players, CoinLedger ledger) : ControllerBase
{
    [Transaction, HttpPost("store/give")]   // runs in a transaction, and only once even if the game retries
    public GiveCoinsResponse Give(GiveCoinsRequest request)
    {
        if (request.PlayerId == PlayerModel.GuestId || players.GetRow(request.PlayerId) == null)
            return new(Outcome.PlayerNotFound);
        if (request.Amount <= 0 || ledger.ChangeBalance(User.GetPlayerId(), -request.Amount, "Gift") == null)
            return new(Outcome.NotEnoughCoins);
        ledger.ChangeBalance(request.PlayerId, request.Amount, "Gift");
        return new(Outcome.Success);
    }
}

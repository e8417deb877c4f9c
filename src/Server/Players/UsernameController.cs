using Dapper;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Players;

/// <summary>Lets players choose a name, but only once. Names are unique regardless of case.</summary>
[ApiController]
public class UsernameController(SqliteConnection db, PlayerStore players) : ControllerBase
{
    [AllowAnonymous, HttpPost(ApiPaths.UsernameAvailable)]
    public UsernameAvailableResponse CheckAvailability(UsernameAvailableRequest request) =>
        new(IsTaken(request.Username) ? UsernameAvailableResponse.Outcome.IsAlreadyTaken : UsernameAvailableResponse.Outcome.Available) { Username = request.Username };

    [RequirePermission(PermissionType.Player_Common), Transaction, HttpPost(ApiPaths.UsernameSet)]
    public SetUsernameResponse SetName(SetUsernameRequest request)
    {
        if (!NetworkUtils.IsValidUsername(request.Username))
            return new(GameError.DisplayNameFormatIsInvalid);
        if (players.GetRow(User.GetPlayerId()) is not { } row)
            return new(GameError.PlayerIsNotFound);
        if (row.Name != null)
            return new(GameError.DisplayNameIsAlreadySet);
        if (IsTaken(request.Username))
            return new(GameError.DisplayNameIsTaken);
        db.Execute("UPDATE players SET name = @Username WHERE id = @Id", new { row.Id, request.Username });
        return new(GameError.None);
    }

    bool IsTaken(string? name) => db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM players WHERE name = @name)", new { name });
}

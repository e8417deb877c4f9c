using Dapper;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;
using Mirevale.Server.Players;

namespace Mirevale.Server.Accounts;

/// <summary>Ways in that need no proof, or one that this server can't check.</summary>
[ApiController, AllowAnonymous]
public class LoginController(Database database, SqliteConnection db, PlayerStore players, Tokens tokens, ServerKind kind) : ControllerBase
{
    /// <summary>Guests look at everything and keep nothing here: all of them are the same player. On a private server there is only its owner.</summary>
    [HttpPost(ApiPaths.AuthGuest)]
    public async Task<AuthResponse_Guest> Guest(AuthRequest_Guest request, CancellationToken cancellationToken)
    {
        var response = new AuthResponse_Guest(AuthResponse_Guest.Outcome.Success);
        return kind.IsPrivate
            ? players.SignIn(response, await database.Write(db, () => Owner() ?? players.Create(), cancellationToken), tokens)
            : tokens.IssueTo(response, PlayerModel.GuestId, RoleType.Guest);
    }

    /// <summary>No token: this server isn't known there.</summary>
    [HttpPost(ApiPaths.AuthApple)]
    public AuthResponse Apple(AuthRequest_Apple request) => new();

    [HttpPost(ApiPaths.AuthGooglePlay)]
    public AuthResponse GooglePlay(AuthRequest_GooglePlay request) => new();

    /// <summary>He needs no way to sign in. The one who publishes the server's maps has one.</summary>
    int? Owner() => db.QueryFirstOrDefault<int?>("SELECT id FROM players WHERE id > @guest AND id NOT IN (SELECT player FROM logins) ORDER BY id", new { guest = PlayerModel.GuestId });
}

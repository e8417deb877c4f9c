using Dapper;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Players;

namespace Mirevale.Server.Accounts;

/// <summary>Signs in guests and the owners of private servers. Rejects sign-ins with Apple and Google Play, which this server can't verify.</summary>
[ApiController, AllowAnonymous]
public class LoginController(Database database, SqliteConnection db, PlayerStore players, Tokens tokens, ServerKind kind) : ControllerBase
{
    /// <summary>Signs the caller in to the shared guest account, which can view everything but stores nothing. On a private server, signs in its owner instead.</summary>
    [HttpPost(ApiPaths.AuthGuest)]
    public async Task<AuthResponse_Guest> SignInAsGuest(AuthRequest_Guest request, CancellationToken cancellationToken)
    {
        var response = new AuthResponse_Guest(AuthResponse_Guest.Outcome.Success);
        return kind.IsPrivate
            ? players.SignIn(response, await database.Write(db, () => FindOwner() ?? players.Create(), cancellationToken), tokens)
            : tokens.IssueTo(response, PlayerModel.GuestId, RoleType.Guest);
    }

    /// <summary>Never returns a token: this server isn't registered with Apple or Google.</summary>
    [HttpPost(ApiPaths.AuthApple)]
    public AuthResponse SignInWithApple(AuthRequest_Apple request) => new();

    [HttpPost(ApiPaths.AuthGooglePlay)]
    public AuthResponse SignInWithGooglePlay(AuthRequest_GooglePlay request) => new();

    /// <summary>Returns the private server's owner, or null if there is none yet. Unlike the server's own account, the owner isn't in the logins table.</summary>
    int? FindOwner() => db.QueryFirstOrDefault<int?>("SELECT id FROM players WHERE id > @guest AND id NOT IN (SELECT player FROM logins) ORDER BY id", new { guest = PlayerModel.GuestId });
}

using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Players;

/// <summary>Registers the devices that receive a player's push notifications.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class PushController(SqliteConnection db, Tokens tokens) : ControllerBase
{
    const int MaxTextLength = 4096, MaxDevices = 20;

    [Transaction(IsIdempotent = true), HttpPost(ApiPaths.PushRegister)]
    public PushRegisterResponse Register(PushRegisterRequest request)
    {
        if (request is { Token.Length: > 0 and <= MaxTextLength, Platform: not { Length: > MaxTextLength } })
            db.Execute("""
                INSERT INTO push_tokens SELECT @player, @device, @Platform, @Token WHERE (SELECT count(*) FROM push_tokens WHERE player = @player AND device <> @device) < @MaxDevices
                ON CONFLICT DO UPDATE SET token = @Token
                """, new { player = User.GetPlayerId(), device = tokens.Hash(request.DeviceId ?? ""), request.Platform, request.Token, MaxDevices });
        return new();
    }

    [Transaction(IsIdempotent = true), HttpPost(ApiPaths.PushUnregister)]
    public PushUnregisterResponse Unregister(PushUnregisterRequest request)
    {
        db.Execute("DELETE FROM push_tokens WHERE player = @player", new { player = User.GetPlayerId() });
        return new();
    }
}

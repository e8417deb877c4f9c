using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Players;

/// <summary>Always reports failure: the server isn't registered with Discord yet.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class DiscordController : ControllerBase
{
    [HttpGet(ApiPaths.DiscordConnect)]
    public DiscordConnectResponse Connect() => new() { Success = false };

    [HttpGet(ApiPaths.DiscordDisconnect)]
    public DiscordDisconnectResponse Disconnect() => new() { Success = false };
}

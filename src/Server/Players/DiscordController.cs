using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Players;

/// <summary>No server has been registered there yet.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class DiscordController : ControllerBase
{
    [HttpGet(ApiPaths.DiscordConnect)]
    public DiscordConnectResponse Connect() => new() { Success = false };

    [HttpGet(ApiPaths.DiscordDisconnect)]
    public DiscordDisconnectResponse Disconnect() => new() { Success = false };
}

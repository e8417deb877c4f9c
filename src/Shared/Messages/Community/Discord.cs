namespace Tolvar.Shared;

public class DiscordConnectResponse : ApiResponseBase
{
    public bool Success;

    /// <summary>Where the player allows it, in his browser.</summary>
    public string? OAuthURL;
}

public class DiscordDisconnectResponse : ApiResponseBase
{
    public bool Success;
}

namespace Tolvar.Shared;

public class DiscordConnectResponse : ApiResponseBase
{
    public bool Success;

    /// <summary>The page to open in a browser so the player can grant access.</summary>
    public string? OAuthURL;
}

public class DiscordDisconnectResponse : ApiResponseBase
{
    public bool Success;
}

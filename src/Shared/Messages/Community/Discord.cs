namespace Tolvar.Shared;

public class DiscordConnectResponse : ApiResponseBase
{
    public bool Success;

    /// <summary>The page where the player grants access, to be opened in a browser.</summary>
    public string? OAuthURL;
}

public class DiscordDisconnectResponse : ApiResponseBase
{
    public bool Success;
}

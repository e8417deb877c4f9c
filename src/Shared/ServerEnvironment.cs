namespace Tolvar.Shared;

/// <summary>The names of the servers the game can use.</summary>
public static class ServerEnvironment
{
    /// <summary>The player's private server, started by the game.</summary>
    public const string own = "own";

    /// <summary>No server: the game is offline.</summary>
    public const string none = "none";

    public const string local = "local";
    public const string dev = "dev";
    public const string test = "test";
    public const string prod = "prod";
}

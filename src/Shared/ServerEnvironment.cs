namespace Tolvar.Shared;

/// <summary>Names of servers.</summary>
public static class ServerEnvironment
{
    /// <summary>The player's own, which his game starts.</summary>
    public const string own = "own";

    /// <summary>The game is alone.</summary>
    public const string none = "none";

    public const string local = "local";
    public const string dev = "dev";
    public const string test = "test";
    public const string prod = "prod";
}

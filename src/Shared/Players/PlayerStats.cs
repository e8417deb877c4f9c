namespace Tolvar.Shared;

/// <summary>IDs of the statistics the server stores for each player.</summary>
public static class PlayerStats
{
    public const string Coins = "Coins";

    public const string Playtime = "Playtime";   // seconds

    /// <summary>When the account was created, in hours since <see cref="GameCommon.BaselineDate"/>.</summary>
    public const string CreatedAt = "CreatedAt";
}

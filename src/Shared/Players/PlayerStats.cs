namespace Tolvar.Shared;

/// <summary>Ids of statistics that the backend keeps for each player.</summary>
public static class PlayerStats
{
    public const string Coins = "Coins";

    /// <summary>In seconds.</summary>
    public const string Playtime = "Playtime";

    /// <summary>In hours since <see cref="GameCommon.BaselineDate"/>.</summary>
    public const string CreatedAt = "CreatedAt";
}

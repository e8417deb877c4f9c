namespace Tolvar.Shared;

public enum LeaderboardType { Coins, Kills, Downloads }

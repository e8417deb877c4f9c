namespace Tolvar.Shared;

public enum LeaderboardPeriod { All, Week }

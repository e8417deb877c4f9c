namespace Tolvar.Shared;

public enum MapEventType { None, CompleteReward, Leaderboard }

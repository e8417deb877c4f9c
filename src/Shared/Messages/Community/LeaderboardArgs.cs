namespace Tolvar.Shared;

public class LeaderboardArgs
{
    public string? Lang;
    public LeaderboardType Type;
    public LeaderboardPeriod Period;
}

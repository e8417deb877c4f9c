using Korvo.Stats;

namespace Mirevale.Data.Records;

public class StatsData : SaveData
{
    public DateTime? FirstSessionDate;

    /// <summary>The day that is reached of the daily rewards.</summary>
    public int DailyIndex;

    /// <summary>In real time.</summary>
    public float ActivePlaytimeSeconds;

    public List<Stat> Stats = [];
}

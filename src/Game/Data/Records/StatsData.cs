using Korvo.Stats;

namespace Mirevale.Data.Records;

public class StatsData : SaveData
{
    public DateTime? FirstSessionDate;
    public int DailyIndex;   // index of the next daily reward
    public float ActivePlaytimeSeconds;   // seconds, real time
    public List<Stat> Stats = [];
}

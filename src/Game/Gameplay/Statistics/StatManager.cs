using Korvo.Stats;

namespace Mirevale.Gameplay.Statistics;

[NotBuilt]
public class StatManager
{
    public static StatManager Instance;

    public void Init() => Instance = this;

    public void AddStat(Stat stat)
    {
    }
}

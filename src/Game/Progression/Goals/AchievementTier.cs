using Korvo.Stats;

namespace Mirevale.Progression.Goals;

public class AchievementTier
{
    public Stat Stat;
    public Reward Reward;
}

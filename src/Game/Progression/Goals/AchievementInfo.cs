namespace Mirevale.Progression.Goals;

public class AchievementInfo
{
    /// <summary>All tiers count the same statistic, and each one needs a higher value than the last.</summary>
    public List<AchievementTier> Tiers = [];

    public string Id => Tiers[0].Stat.Id;
}

namespace Mirevale.Progression.Goals;

public class AchievementInfo
{
    /// <summary>All of one counter, each further than the last.</summary>
    public List<AchievementTier> Tiers = [];

    public string Id => Tiers[0].Stat.Id;
}

namespace Mirevale.Progression.Goals;

public class AchievementInfo
{
    /// <summary>The tiers, in ascending order of the value they require. All of them count the same statistic.</summary>
    public List<AchievementTier> Tiers = [];

    public string Id => Tiers[0].Stat.Id;
}

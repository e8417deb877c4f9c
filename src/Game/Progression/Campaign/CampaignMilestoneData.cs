namespace Mirevale.Progression.Campaign;

/// <summary>The player's progress towards unlocking a campaign.</summary>
public class CampaignMilestoneData
{
    public int CurrentStars;
    public int TargetStars;
    public CampaignInfo Info;

    public float Percent => Math.Clamp((float)CurrentStars / TargetStars, 0, 1);

    public bool IsUnlocked => CurrentStars >= TargetStars;
}

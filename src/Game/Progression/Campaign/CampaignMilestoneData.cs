namespace Mirevale.Progression.Campaign;

/// <summary>How near the player is to a campaign that isn't open yet.</summary>
public class CampaignMilestoneData
{
    public int CurrentStars;
    public int TargetStars;
    public CampaignInfo Info;

    public float Percent => Math.Clamp((float)CurrentStars / TargetStars, 0, 1);

    public bool IsUnlocked => CurrentStars >= TargetStars;
}

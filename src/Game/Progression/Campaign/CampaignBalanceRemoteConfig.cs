namespace Mirevale.Progression.Campaign;

public class CampaignBalanceRemoteConfig : RemoteConfigBase
{
    /// <summary>Whether each level costs a play point.</summary>
    public bool PlayPointsEnabled = true;

    public int PlayPointsOnReset = 3;
    public int AdsToResetPlayPoints = 5;   // ads to watch instead of waiting
    public int Revives = 9999;   // per run
    public TimeSpan PlayPointsResetTimer = TimeSpan.FromHours(12);
}

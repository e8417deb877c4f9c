namespace Mirevale.Progression.Campaign;

public class CampaignBalanceRemoteConfig : RemoteConfigBase
{
    /// <summary>Completing a level costs one play point.</summary>
    public bool PlayPointsEnabled = true;

    public int PlayPointsOnReset = 3;

    /// <summary>Watched ads that bring new play points before the timer does.</summary>
    public int AdsToResetPlayPoints = 5;

    /// <summary>In each run.</summary>
    public int Revives = 9999;

    public TimeSpan PlayPointsResetTimer = TimeSpan.FromHours(12);
}

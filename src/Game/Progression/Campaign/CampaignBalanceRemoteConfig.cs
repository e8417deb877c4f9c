using System.Runtime.Serialization;

namespace Mirevale.Progression.Campaign;

public class CampaignBalanceRemoteConfig : RemoteConfigBase
{
    /// <summary>Whether each win costs a play point.</summary>
    public bool PlayPointsEnabled = true;

    public int PlayPointsOnReset = 3;
    public int AdsToResetPlayPoints = 5;   // ads the player has to watch to refill their play points without waiting
    public int Revives = 9999;   // how often the player can be revived in each run
    public TimeSpan PlayPointsResetTimer = TimeSpan.FromHours(12);

    /// <summary>Limits what servers can set. A refill must give the player something, and adding an absurd time to the current date would throw.</summary>
    [OnDeserialized]
    void Sanitize(StreamingContext context)
    {
        PlayPointsOnReset = Math.Max(1, PlayPointsOnReset);
        PlayPointsResetTimer = new(Math.Clamp(PlayPointsResetTimer.Ticks, 0, 365 * TimeSpan.TicksPerDay));
    }
}

namespace Mirevale.Progression.Campaign;

public class CampaignData
{
    /// <summary>Before the game has its settings.</summary>
    const int UsualPlayPoints = 3;

    public string? Id;
    public int Version = 1;

    /// <summary>How often it was begun. Saves spell it so.</summary>
    public int RunsConunt;

    public bool Completed;

    /// <summary>With which a new run starts.</summary>
    public int PlaypointsCap;

    /// <summary>Kept after a win, gone after a loss.</summary>
    public CampaignRunData? CurrentRun;

    /// <summary>Fills up, for this run and all later ones.</summary>
    public void AdvancePlayPoints()
    {
        int more = Game.IsInitialized ? Game.Config<CampaignBalanceRemoteConfig>().PlayPointsOnReset : UsualPlayPoints;
        PlaypointsCap += more;
        CurrentRun?.PlayPoints += more;
    }
}

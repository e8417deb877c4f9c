namespace Mirevale.Progression.Campaign;

public class CampaignData
{
    const int DefaultPlayPoints = 3;   // until the game's settings have been loaded

    public string? Id;
    public int Version = 1;
    public int RunsConunt;   // how often the player has started a run; saves contain this typo
    public bool Completed;
    public int PlaypointsCap;   // play points at the start of a run

    /// <summary>The current run, or the last one if it was won. Null after a defeat.</summary>
    public CampaignRunData? CurrentRun;

    /// <summary>Gives the player more play points, both for this run and at the start of all later ones.</summary>
    public void AdvancePlayPoints()
    {
        int points = Game.IsInitialized ? Game.Config<CampaignBalanceRemoteConfig>().PlayPointsOnReset : DefaultPlayPoints;
        PlaypointsCap += points;
        CurrentRun?.PlayPoints += points;
    }
}

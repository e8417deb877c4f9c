namespace Mirevale.Progression.Campaign;

public class CampaignData
{
    const int DefaultPlayPoints = 3;   // used before the configuration has loaded

    public string? Id;
    public int Version = 1;
    public int RunsConunt;   // the number of runs started; saves contain this typo
    public bool Completed;
    public int PlaypointsCap;   // play points at the start of a run

    /// <summary>The current run, or the last one if the player won it. Null before the first run and after a defeat.</summary>
    public CampaignRunData? CurrentRun;

    /// <summary>Gives the player more play points, in this run and at the start of all later ones.</summary>
    public void AdvancePlayPoints()
    {
        int points = Game.IsInitialized ? Game.Config<CampaignBalanceRemoteConfig>().PlayPointsOnReset : DefaultPlayPoints;
        PlaypointsCap = Math.Max(0, PlaypointsCap) + points;   // older versions saved negative numbers if a server's settings contained them
        CurrentRun?.PlayPoints = Math.Max(0, CurrentRun.PlayPoints) + points;
    }
}

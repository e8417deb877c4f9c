namespace Mirevale.Progression.Campaign;

public class CampaignData
{
    public string? Id;
    public int Version = 1;

    /// <summary>How often it was begun. Saves spell it so.</summary>
    public int RunsConunt;

    public bool Completed;

    /// <summary>With which a new run starts.</summary>
    public int PlaypointsCap;

    /// <summary>Kept after a win, gone after a loss.</summary>
    public CampaignRunData? CurrentRun;
}

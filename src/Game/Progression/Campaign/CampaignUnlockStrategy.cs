namespace Mirevale.Progression.Campaign;

/// <summary>Where a run begins.</summary>
public enum CampaignUnlockStrategy
{
    None = 0,
    FirstNode = 1,

    /// <summary>For developers, as are those below.</summary>
    FirstChoice = 2,
    AllButLast = 3,
}

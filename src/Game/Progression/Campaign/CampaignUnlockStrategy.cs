namespace Mirevale.Progression.Campaign;

/// <summary>Which steps are unlocked at the start of a run.</summary>
public enum CampaignUnlockStrategy
{
    None = 0,
    FirstNode = 1,
    FirstChoice = 2,   // for debugging
    AllButLast = 3,   // for debugging
}

namespace Mirevale.Progression.Campaign;

/// <summary>A step of a campaign.</summary>
public abstract class CampaignNodeInfo : DataAsset
{
    /// <summary>Those that can come next; the last step has none.</summary>
    public List<CampaignNodeInfo> ChildNodes = [];
}

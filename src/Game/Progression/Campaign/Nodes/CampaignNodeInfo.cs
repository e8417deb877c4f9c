using Mirevale.Economy.Currencies;

namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A step of a campaign.</summary>
public abstract class CampaignNodeInfo : DataAsset
{
    /// <summary>Those that can come next; the last step has none.</summary>
    public List<CampaignNodeInfo> ChildNodes = [];

    /// <summary>Goes into the run once the step is completed.</summary>
    public CurrencyContainer Reward = new();

    public List<CampaignNodeInfo> ParentNodes { get; private set; } = [];

    public CampaignInfo Campaign { get; private set; }

    public string Id => Name;

    /// <summary>Of a level also its id.</summary>
    public string SceneName => $"Campaign_{Campaign.Id}_{Id}";

    public void Init(CampaignInfo campaign) => (Campaign, ParentNodes) = (campaign, []);
}

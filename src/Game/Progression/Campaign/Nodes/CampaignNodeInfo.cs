using Mirevale.Economy.Currencies;

namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>A step of a campaign: a level to win or a reward to collect.</summary>
public abstract class CampaignNodeInfo : DataAsset
{
    /// <summary>The steps that can follow this one. Empty for the last step.</summary>
    public List<CampaignNodeInfo> ChildNodes = [];

    /// <summary>Added to the run's resources when the step is completed.</summary>
    public CurrencyContainer Reward = new();

    public List<CampaignNodeInfo> ParentNodes { get; private set; } = [];

    public CampaignInfo Campaign { get; private set; }

    public string Id => Name;

    /// <summary>The name of this step's scene. For levels, it's also the level's ID.</summary>
    public string SceneName => $"Campaign_{Campaign.Id}_{Id}";

    public void Init(CampaignInfo campaign) => (Campaign, ParentNodes) = (campaign, []);
}

using System.Runtime.Serialization;
using Mirevale.Economy.Currencies;
using Mirevale.Progression.Campaign.Nodes;
using Newtonsoft.Json;

namespace Mirevale.Progression.Campaign;

/// <summary>A single attempt to win a campaign.</summary>
public class CampaignRunData
{
    const int StartHearts = 3;

    public List<CampaignNodeData> Nodes = [];

    /// <summary>The player's hearts, and everything they've collected during the run.</summary>
    public CurrencyContainer ResourcesContainer = new();

    public int Revives = 9999;
    public int PlayPoints;
    public DateTime PlayPointsResetTime;   // UTC
    public int AdsWatchedToGetPlayPoints;   // ads watched so far to refill the play points early

    public CampaignRunData() => LimitHearts();
    public event CampaignNodeChangedEvent? OnNodeChanged;

    [JsonIgnore]
    public IReadOnlyList<CampaignNodeData> NodesReadOnly => Nodes;

    [JsonIgnore]
    public bool CanPlay => PlayPoints > 0;

    /// <summary>The player's current step, or null while they have to choose the next one.</summary>
    [JsonIgnore]
    public CampaignNodeData? CurrentNode => Nodes.Find(static node => node.State.Value == CampaignNodeState.Current);

    [JsonIgnore]
    public int CompletedNodes => Nodes.Count(static node => node.State.Value == CampaignNodeState.Completed);

    public void PutStartData()
    {
        ResourcesContainer.Put(new Currency(CurrencyType.Heart, StartHearts));
        ResourcesContainer.Put(new Currency(CurrencyType.Money, 0));
    }

    /// <summary>Returns the state of a step, creating a record on first use.</summary>
    public CampaignNodeData GetNodeData(string id)
    {
        if (Nodes.Find(node => node.Id == id) is { } existing)
            return existing;
        var data = new CampaignNodeData { Id = id };
        ForwardChanges(data);
        Nodes.Add(data);
        return data;
    }

    /// <summary>Makes the next step current, or lets the player choose if there are several.</summary>
    public void UnlockNextSteps(CampaignNodeInfo step)
    {
        foreach (CampaignNodeInfo child in step.ChildNodes)
            GetNodeData(child.Id).State.Value = step.ChildNodes.Count > 1 ? CampaignNodeState.CanChoose : CampaignNodeState.Current;
    }

    /// <summary>Makes sure the run can continue if an update has removed its current step. In that case, the player continues after the last step they completed.</summary>
    public void EnsureNextStep(CampaignInfo campaign)
    {
        Nodes.RemoveAll(node => campaign.GetNodeInfo(node.Id) == null);
        if (Nodes.Exists(static node => node.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose))
            return;
        if (campaign.Nodes.LastOrDefault(step => step.ChildNodes.Count > 0 && IsCompleted(step) && !step.ChildNodes.Exists(IsCompleted)) is { } last)
            UnlockNextSteps(last);
        else
            GetNodeData(campaign.FirstNode.Id).State.Value = CampaignNodeState.Current;

        bool IsCompleted(CampaignNodeInfo step) => GetNodeData(step.Id).State.Value == CampaignNodeState.Completed;
    }

    /// <summary>Returns how much of a currency the player has in this run.</summary>
    public int Get(CurrencyType type) => ResourcesContainer.Get(type, out Currency? held) ? held!.Amount : 0;

    void ForwardChanges(CampaignNodeData node) => node.State.OnChanged += (prev, next) => OnNodeChanged?.Invoke(node, prev, next);

    void LimitHearts() => ResourcesContainer.Limits[CurrencyType.Heart] = (0, StartHearts);

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        LimitHearts();
        if (ResourcesContainer.Get(CurrencyType.Heart, out _))
            ResourcesContainer.Put(new Currency(CurrencyType.Heart, 0));   // adding 0 hearts reduces the saved number to the limit
        Nodes.ForEach(ForwardChanges);
    }
}

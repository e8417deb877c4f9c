using System.Runtime.Serialization;
using Mirevale.Economy.Currencies;
using Mirevale.Progression.Campaign.Nodes;
using Newtonsoft.Json;

namespace Mirevale.Progression.Campaign;

/// <summary>One try to win a campaign.</summary>
public class CampaignRunData
{
    const int StartHearts = 3;

    /// <summary>In the order in which they were first touched.</summary>
    public List<CampaignNodeData> Nodes = [];

    /// <summary>Up to 3 hearts, and what was collected on the way.</summary>
    public CurrencyContainer ResourcesContainer = new();

    public int Revives = 9999;
    public int PlayPoints;

    /// <summary>When they are filled up again, in UTC.</summary>
    public DateTime PlayPointsResetTime;

    /// <summary>Towards filling them up earlier.</summary>
    public int AdsWatchedToGetPlayPoints;

    public CampaignRunData() => LimitHearts();

    /// <summary>Any of its steps.</summary>
    public event CampaignNodeChangedEvent? OnNodeChanged;

    [JsonIgnore]
    public IReadOnlyList<CampaignNodeData> NodesReadOnly => Nodes;

    [JsonIgnore]
    public bool CanPlay => PlayPoints > 0;

    /// <summary>None while the player has to choose.</summary>
    [JsonIgnore]
    public CampaignNodeData? CurrentNode => Nodes.Find(static node => node.State.Value == CampaignNodeState.Current);

    [JsonIgnore]
    public int CompletedNodes => Nodes.Count(static node => node.State.Value == CampaignNodeState.Completed);

    public void PutStartData()
    {
        ResourcesContainer.Put(new Currency(CurrencyType.Heart, StartHearts));
        ResourcesContainer.Put(new Currency(CurrencyType.Money, 0));
    }

    /// <summary>Made when it is first asked for.</summary>
    public CampaignNodeData GetNodeData(string id)
    {
        if (Nodes.Find(node => node.Id == id) is { } known)
            return known;
        var data = new CampaignNodeData { Id = id };
        Follow(data);
        Nodes.Add(data);
        return data;
    }

    /// <summary>Behind a step that is completed: the only way on, or those from which the player has to choose.</summary>
    public void OpenBehind(CampaignNodeInfo step)
    {
        foreach (CampaignNodeInfo child in step.ChildNodes)
            GetNodeData(child.Id).State.Value = step.ChildNodes.Count > 1 ? CampaignNodeState.CanChoose : CampaignNodeState.Current;
    }

    /// <summary>In another version of the game its way may have led over a step that is gone. Then it goes on behind the last one that still stands.</summary>
    public void FindWayOn(CampaignInfo campaign)
    {
        Nodes.RemoveAll(node => campaign.GetNodeInfo(node.Id) == null);
        if (Nodes.Exists(static node => node.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose))
            return;
        if (campaign.Nodes.LastOrDefault(step => step.ChildNodes.Count > 0 && IsCompleted(step) && !step.ChildNodes.Exists(IsCompleted)) is { } last)
            OpenBehind(last);
        else
            GetNodeData(campaign.FirstNode.Id).State.Value = CampaignNodeState.Current;

        bool IsCompleted(CampaignNodeInfo step) => GetNodeData(step.Id).State.Value == CampaignNodeState.Completed;
    }

    /// <summary>What it has of a currency.</summary>
    public int Get(CurrencyType type) => ResourcesContainer.Get(type, out Currency? held) ? held!.Amount : 0;

    void Follow(CampaignNodeData node) => node.State.OnChanged += (prev, next) => OnNodeChanged?.Invoke(node, prev, next);

    void LimitHearts() => ResourcesContainer.Limits[CurrencyType.Heart] = (0, StartHearts);

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        LimitHearts();
        if (ResourcesContainer.Get(CurrencyType.Heart, out _))
            ResourcesContainer.Put(new Currency(CurrencyType.Heart, 0));   // no more than the limit
        Nodes.ForEach(Follow);
    }
}

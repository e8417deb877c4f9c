using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

/// <summary>Levels and rewards on the way over a map, from which the player chooses his own. He plays them in runs.</summary>
public class CampaignInfo : DataAsset, IValidatable
{
    public int StarsToAccess = 10;
    public CampaignNodeInfo FirstNode;
    public CampaignNodeInfo EndNode;
    public Template MapTemplate;

    /// <summary>For who completes it, once.</summary>
    public Reward Reward;
    public Sprite BackgroundImage;
    public Sprite Icon;

    /// <summary>Its moving picture.</summary>
    public Template Animatic;

    /// <summary>From the first on, depth first. A node to which several ways lead comes once for each.</summary>
    public IReadOnlyList<CampaignNodeInfo> Nodes { get; private set; } = [];

    public string Id => Name;

    public string NameLKey => $"Campaign.Name.{Id}";

    public string DescriptionLKey => $"Campaign.Description.{Id}";

    public int TotalPathLength => Nodes.Count(static node => node is CampaignNodeInfo_Level);

    public int ShortestPathLength => CampaignPathfinder.ShortestPath(FirstNode, EndNode)!.Count;

    /// <summary>What a run has to win at least.</summary>
    public int LevelsOnShortestPath => CampaignPathfinder.ShortestPath(FirstNode, EndNode)!.Count(static node => node is CampaignNodeInfo_Level);

    public void Init()
    {
        var nodes = new List<CampaignNodeInfo>();
        LoopThroughNodesTree(FirstNode, node =>
        {
            node.Init(this);
            nodes.Add(node);
        });
        Nodes = nodes;
        foreach (CampaignNodeInfo node in nodes)
            foreach (CampaignNodeInfo child in node.ChildNodes)
                child.ParentNodes.Add(node);
    }

    public CampaignNodeInfo? GetNodeInfo(string? id) => Nodes.FirstOrDefault(node => node.Id == id);

    /// <summary>Depth first; where several ways meet it comes once for each. Behind a node for which 'stopFunction' holds it doesn't look.</summary>
    public static void LoopThroughNodesTree(CampaignNodeInfo current, Action<CampaignNodeInfo>? action, Func<CampaignNodeInfo, bool>? stopFunction = null)
    {
        action?.Invoke(current);
        if (stopFunction?.Invoke(current) == true)
            return;
        foreach (CampaignNodeInfo child in current.ChildNodes)
            LoopThroughNodesTree(child, action, stopFunction);
    }

    IEnumerable<string> IValidatable.Validate() => CampaignValidator.Mistakes(this);

    [GeneratedTextKeys("Campaign.Name.")]
    static IEnumerable<string> Ids => Assets.All<CampaignInfo>("Campaigns").Select(static campaign => campaign.Id);

    [GeneratedTextKeys("Campaign.Description.")]
    static IEnumerable<string> DescribedIds => Ids;
}

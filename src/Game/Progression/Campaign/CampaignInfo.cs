using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

/// <summary>A series of levels and rewards on a map with branching paths.</summary>
public class CampaignInfo : DataAsset, IValidatable
{
    public int StarsToAccess = 10;
    public CampaignNodeInfo FirstNode;
    public CampaignNodeInfo EndNode;
    public Template MapTemplate;
    public Reward Reward;   // for the first win
    public Sprite BackgroundImage;
    public Sprite Icon;
    public Template Animatic;   // an animated picture of the campaign

    /// <summary>All nodes in depth-first order. A node reachable by several paths appears once for each.</summary>
    public IReadOnlyList<CampaignNodeInfo> Nodes { get; private set; } = [];

    public string Id => Name;

    public string NameLKey => $"Campaign.Name.{Id}";

    public string DescriptionLKey => $"Campaign.Description.{Id}";

    public int TotalPathLength => Nodes.Count(static node => node is CampaignNodeInfo_Level);

    public int ShortestPathLength => CampaignPathfinder.ShortestPath(FirstNode, EndNode)!.Count;

    /// <summary>The minimum number of levels the player has to win.</summary>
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

    /// <summary>Visits all nodes depth-first, once for each path that leads to them. Doesn't go past nodes for which <paramref name="stopFunction"/> returns true.</summary>
    public static void LoopThroughNodesTree(CampaignNodeInfo current, Action<CampaignNodeInfo>? action, Func<CampaignNodeInfo, bool>? stopFunction = null)
    {
        action?.Invoke(current);
        if (stopFunction?.Invoke(current) == true)
            return;
        foreach (CampaignNodeInfo child in current.ChildNodes)
            LoopThroughNodesTree(child, action, stopFunction);
    }

    IEnumerable<string> IValidatable.Validate() => CampaignValidator.Validate(this);

    [GeneratedTextKeys("Campaign.Name.")]
    static IEnumerable<string> Ids => Assets.All<CampaignInfo>("Campaigns").Select(static campaign => campaign.Id);

    [GeneratedTextKeys("Campaign.Description.")]
    static IEnumerable<string> DescriptionIds => Ids;
}

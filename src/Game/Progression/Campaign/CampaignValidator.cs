using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;

namespace Mirevale.Progression.Campaign;

/// <summary>Finds mistakes that would keep players from finishing a campaign.</summary>
static class CampaignValidator
{
    public static IEnumerable<string> Validate(CampaignInfo campaign)
    {
        if (FindCycle(campaign.FirstNode, []) is { } repeated)
            return [$"A path leads back to '{repeated.Id}'."];
        var nodes = new HashSet<CampaignNodeInfo>();
        CampaignInfo.LoopThroughNodesTree(campaign.FirstNode, node => nodes.Add(node));
        return nodes.SelectMany(node => ValidateNode(node, campaign));
    }

    static IEnumerable<string> ValidateNode(CampaignNodeInfo node, CampaignInfo campaign)
    {
        if (node is CampaignNodeInfo_Level && !Assets.Has<LevelInfo>($"Levels/Campaign_{campaign.Id}_{node.Id}"))
            yield return $"'{node.Id}' has no level.";
        foreach (CampaignNodeInfo child in node.ChildNodes)
            if (node.ChildNodes.Count > 1 && child is CampaignNodeInfo_Reward)
                yield return $"'{child.Id}' is at a fork, where players can only choose between levels.";
        if (node.ChildNodes.SelectMany(GetLevelCountsAhead).Distinct().Count() > 1)
            yield return $"After '{node.Id}', one path has more levels than another.";
    }

    /// <summary>Returns the first node that leads back to itself, or null if there is none.</summary>
    static CampaignNodeInfo? FindCycle(CampaignNodeInfo node, List<CampaignNodeInfo> path)
    {
        if (path.Contains(node))
            return node;
        path.Add(node);
        CampaignNodeInfo? repeated = node.ChildNodes.Select(child => FindCycle(child, path)).FirstOrDefault(static found => found != null);
        path.Remove(node);
        return repeated;
    }

    /// <summary>Returns the number of levels from this node to the end of each path.</summary>
    static IEnumerable<int> GetLevelCountsAhead(CampaignNodeInfo node) =>
        node.ChildNodes.SelectMany(GetLevelCountsAhead).DefaultIfEmpty().Select(levels => levels + (node is CampaignNodeInfo_Level ? 1 : 0));
}

using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;

namespace Mirevale.Progression.Campaign;

/// <summary>Finds what no player could get past.</summary>
static class CampaignValidator
{
    public static IEnumerable<string> Mistakes(CampaignInfo campaign)
    {
        if (FindReturn(campaign.FirstNode, []) is { } returned)
            return [$"The way leads back to '{returned.Id}'."];
        var nodes = new HashSet<CampaignNodeInfo>();
        CampaignInfo.LoopThroughNodesTree(campaign.FirstNode, node => nodes.Add(node));
        return nodes.SelectMany(node => MistakesOf(node, campaign));
    }

    static IEnumerable<string> MistakesOf(CampaignNodeInfo node, CampaignInfo campaign)
    {
        if (node is CampaignNodeInfo_Level && !Assets.Has<LevelInfo>($"Levels/Campaign_{campaign.Id}_{node.Id}"))
            yield return $"'{node.Id}' has no level.";
        foreach (CampaignNodeInfo child in node.ChildNodes)
            if (node.ChildNodes.Count > 1 && child is CampaignNodeInfo_Reward)
                yield return $"'{child.Id}' lies at a fork. Nobody can choose a reward.";
        if (node.ChildNodes.SelectMany(LevelsAhead).Distinct().Count() > 1)
            yield return $"From '{node.Id}' on one way has more levels than the other.";
    }

    /// <summary>The first node that comes again on its own way.</summary>
    static CampaignNodeInfo? FindReturn(CampaignNodeInfo node, List<CampaignNodeInfo> way)
    {
        if (way.Contains(node))
            return node;
        way.Add(node);
        CampaignNodeInfo? returned = node.ChildNodes.Select(child => FindReturn(child, way)).FirstOrDefault(static found => found != null);
        way.Remove(node);
        return returned;
    }

    /// <summary>How many there are up to the end, on each way.</summary>
    static IEnumerable<int> LevelsAhead(CampaignNodeInfo node) =>
        node.ChildNodes.SelectMany(LevelsAhead).DefaultIfEmpty().Select(levels => levels + (node is CampaignNodeInfo_Level ? 1 : 0));
}

using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

public static class CampaignPathfinder
{
    /// <summary>Both ends included; null if there is no way. Of equally short ones that of the children listed first.</summary>
    public static List<CampaignNodeInfo>? ShortestPath(CampaignNodeInfo start, CampaignNodeInfo end)
    {
        var cameFrom = new Dictionary<CampaignNodeInfo, CampaignNodeInfo?> { [start] = null };
        var next = new Queue<CampaignNodeInfo>([start]);
        while (next.TryDequeue(out CampaignNodeInfo? node) && node != end)
            foreach (CampaignNodeInfo child in node.ChildNodes)
                if (cameFrom.TryAdd(child, node))
                    next.Enqueue(child);
        if (!cameFrom.ContainsKey(end))
            return null;
        var path = new List<CampaignNodeInfo>();
        for (CampaignNodeInfo? at = end; at != null; at = cameFrom[at])
            path.Insert(0, at);
        return path;
    }
}

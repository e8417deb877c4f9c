using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

public static class CampaignPathfinder
{
    /// <summary>Returns the shortest path, including both ends, or null if there is none. If several paths are equally short, prefers the children listed first.</summary>
    public static List<CampaignNodeInfo>? ShortestPath(CampaignNodeInfo start, CampaignNodeInfo end)
    {
        var cameFrom = new Dictionary<CampaignNodeInfo, CampaignNodeInfo?> { [start] = null };
        var queue = new Queue<CampaignNodeInfo>([start]);
        while (queue.TryDequeue(out CampaignNodeInfo? node) && node != end)
            foreach (CampaignNodeInfo child in node.ChildNodes)
                if (cameFrom.TryAdd(child, node))
                    queue.Enqueue(child);
        if (!cameFrom.ContainsKey(end))
            return null;
        var path = new List<CampaignNodeInfo>();
        for (CampaignNodeInfo? current = end; current != null; current = cameFrom[current])
            path.Insert(0, current);
        return path;
    }
}

using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

/// <summary>Unlocks the first steps of a run.</summary>
public partial class CampaignManager
{
    static void PreunlockCampaign(CampaignUnlockStrategy unlock, CampaignInfo info, CampaignData data)
    {
        void Set(CampaignNodeInfo node, CampaignNodeState state) => data.CurrentRun!.GetNodeData(node.Id).State.Value = state;

        switch (unlock)
        {
            case CampaignUnlockStrategy.FirstNode:
                Set(info.FirstNode, CampaignNodeState.Current);
                break;
            case CampaignUnlockStrategy.FirstChoice:
                CampaignNodeInfo node = info.FirstNode;
                for (; node.ChildNodes is [var onlyChild]; node = onlyChild)
                    Set(node, CampaignNodeState.Completed);
                Set(node, node.ChildNodes.Count > 1 ? CampaignNodeState.Current : CampaignNodeState.Completed);
                break;
            case CampaignUnlockStrategy.AllButLast:
                foreach (CampaignNodeInfo nodeInfo in info.Nodes)
                    Set(nodeInfo, nodeInfo.ChildNodes.Count > 0 ? CampaignNodeState.Completed : CampaignNodeState.Current);
                break;
        }
    }
}

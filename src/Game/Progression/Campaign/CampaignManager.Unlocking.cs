using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

/// <summary>Where a run begins.</summary>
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
                for (; node.ChildNodes is [var only]; node = only)
                    Set(node, CampaignNodeState.Completed);
                Set(node, node.ChildNodes.Count > 1 ? CampaignNodeState.Current : CampaignNodeState.Completed);
                break;
            case CampaignUnlockStrategy.AllButLast:
                foreach (CampaignNodeInfo each in info.Nodes)
                    Set(each, each.ChildNodes.Count > 0 ? CampaignNodeState.Completed : CampaignNodeState.Current);
                break;
        }
    }
}

using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>A node on the campaign map. Creates its sign and keeps it up to date.</summary>
public abstract class CampaignNodeView : Component
{
    public const float ShowDelay = 1;   // seconds (real time) before a new sign appears

    public CampaignNodeViewCommon Common;
    public List<CampaignMapPath> OutPaths = [];   // to the next nodes

    protected readonly EngineLogger _log = new("CampaignNodeView");

    public CampaignView CampaignView { get; private set; }

    public abstract CampaignNodeInfo InfoBase { get; }

    /// <summary>The node's state in the current run.</summary>
    public CampaignNodeData Data { get; private set; }

    public CampaignRunData RunData => CampaignView.CampaignData!.CurrentRun!;

    public abstract Vector2 SignPosition { get; }   // in world space

    public virtual void Init(CampaignView view)
    {
        CampaignView = view;
        Data = RunData.GetNodeData(InfoBase.Id);
    }

    public virtual void Tick()
    {
    }

    public virtual void SlowTick()
    {
    }

    public abstract void Dispose();

    public virtual void ShowUI(bool show, bool instant)
    {
    }

    /// <summary>Formats the amount of a reward, or returns "Full" if the player can't carry any more of its currency.</summary>
    public string FormatReward(Currency reward) =>
        RunData.ResourcesContainer.Limits.TryGetValue(reward.Type, out var limit) && RunData.Get(reward.Type) == limit.Max ? MFormat.Localize("Campaign.Full") : $"+{MFormat.Amount(reward.Amount)}";

    /// <summary>Shakes the sign, e.g. when a broken heart hits it or the player clicks a level they can't play.</summary>
    public abstract void Shake();

    /// <summary>Does what a click on the sign does: chooses a route, starts a level or claims a reward.</summary>
    public abstract void Press();

    protected virtual void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
    }
}

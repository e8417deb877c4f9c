using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>A step of a campaign on its map. It stands where the step lies, and puts a sign there for the player.</summary>
public abstract class CampaignNodeView : Component
{
    /// <summary>In real seconds, before a sign springs up.</summary>
    public const float ShowDelay = 1;

    public CampaignNodeViewCommon Common;

    /// <summary>The ways on from here.</summary>
    public List<CampaignMapPath> OutPaths = [];

    protected readonly EngineLogger _log = new("CampaignNodeView");

    public CampaignView CampaignView { get; private set; }

    public abstract CampaignNodeInfo InfoBase { get; }

    /// <summary>What the run knows of it.</summary>
    public CampaignNodeData Data { get; private set; }

    public CampaignRunData RunData => CampaignView.CampaignData!.CurrentRun!;

    /// <summary>In the world.</summary>
    public abstract Vector2 SignPosition { get; }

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

    /// <summary>Whoever can't carry more of it knows before he chooses.</summary>
    public string FormatReward(Currency reward) =>
        RunData.ResourcesContainer.Limits.TryGetValue(reward.Type, out var limit) && RunData.Get(reward.Type) == limit.Max ? MFormat.Localize("Campaign.Full") : $"+{MFormat.Amount(reward.Amount)}";

    /// <summary>Something has hit its sign, or was refused.</summary>
    public abstract void Shake();

    /// <summary>As if the player had pressed its sign.</summary>
    public abstract void Press();

    protected virtual void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
    }
}

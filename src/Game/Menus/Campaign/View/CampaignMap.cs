using Korvo.Audio;
using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>A campaign's landscape, with its nodes and the paths between them.</summary>
public class CampaignMap : Component, IValidatable
{
    public Box Bounds;   // the area the camera can show, in local space
    public AudioInfoSO PathAudio, FoldAudio, SignAudio;

    readonly EngineLogger _log = new("CampaignMap");
    readonly List<CampaignNodeView> _nodeViews = [];

    public CampaignView CampaignView { get; private set; }

    public Box WorldBounds => new(Object.ToWorld(Bounds.Low), Object.ToWorld(Bounds.High));

    public IReadOnlyList<CampaignNodeView> NodeViews => _nodeViews;

    public void Init(CampaignView campaignView)
    {
        CampaignView = campaignView;
        GetAllInChildren(_nodeViews, includeInactive: true);
        _log.Info($"Init! {campaignView.Object.Name} {_nodeViews.Count}");
        campaignView.WorldUI.CoverArea(WorldBounds);
        campaignView.CampaignData!.CurrentRun!.OnNodeChanged += OnStepChanged;
        foreach (CampaignNodeView node in _nodeViews)
            node.Init(campaignView);
        foreach (CampaignNodeView node in _nodeViews)
            OnStepChanged(node.Data, node.Data.State.Value, node.Data.State.Value);
        GetAllInChildren<ICampaignMapPart>(includeInactive: true).ForEach(part => part.Init(this));
    }

    public void Tick()
    {
        foreach (CampaignNodeView node in _nodeViews)
            node.Tick();
    }

    public void SlowTick()
    {
        foreach (CampaignNodeView node in _nodeViews)
            node.SlowTick();
    }

    public void Dispose()
    {
        CampaignView.CampaignData!.CurrentRun!.OnNodeChanged -= OnStepChanged;
        foreach (CampaignNodeView node in _nodeViews)
            node.Dispose();
    }

    public CampaignNodeView? Find(string? id) => _nodeViews.Find(node => node.InfoBase.Id == id);

    /// <summary>Updates a node's sign and reveals the path the player took to the node. Paths beyond the final node appear once that node is completed.</summary>
    public void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        _log.Debug($"OnStepChanged {step.Id} ({prev} -> {next})");
        if (Find(step.Id) is not { } node)
            return;
        bool isInitial = prev == next;
        PlaySound(prev, next);
        node.ShowUI(true, instant: isInitial);
        if (next is CampaignNodeState.Current or CampaignNodeState.Completed)
            foreach (CampaignNodeInfo parent in node.InfoBase.ParentNodes)
                if (Find(parent.Id) is { Data.State.Value: CampaignNodeState.Completed } previousNode)
                    previousNode.OutPaths.Find(path => path.TargetNode == node)?.Set(1, instant: isInitial || next != CampaignNodeState.Current);
        if (node.InfoBase.ChildNodes.Count == 0)
            foreach (CampaignMapPath path in node.OutPaths)
                path.Set(next == CampaignNodeState.Completed ? 1 : 0, instant: true);
    }

    IEnumerable<string> IValidatable.Validate()
    {
        List<CampaignNodeView> nodes = GetAllInChildren<CampaignNodeView>(includeInactive: true);
        if (Assets.All<CampaignInfo>("Campaigns").Find(campaign => nodes.Exists(node => node.InfoBase == campaign.EndNode)) is { FirstNode: var first } && !nodes.Exists(node => node.InfoBase == first))
            yield return $"'{first.Id}' is missing from the map.";
        foreach (CampaignNodeView node in nodes)
            foreach (CampaignNodeInfo child in node.InfoBase.ChildNodes)
                if (!nodes.Exists(other => other.InfoBase == child))
                    yield return $"'{child.Id}' is missing from the map.";
                else if (!node.OutPaths.Exists(path => path.TargetNode?.InfoBase == child))
                    yield return $"No path leads from '{node.InfoBase.Id}' to '{child.Id}'.";
    }

    void PlaySound(CampaignNodeState prev, CampaignNodeState next)
    {
        if (prev == CampaignNodeState.CanChoose)
            AudioManager.Instance.Play2D(next == CampaignNodeState.Current ? PathAudio : FoldAudio);
        else if (prev == CampaignNodeState.None && next != prev)
        {
            AudioManager.Instance.Play2D(PathAudio);
            this.WaitRealtime(() => AudioManager.Instance.Play2D(SignAudio), CampaignNodeView.ShowDelay);
        }
    }
}

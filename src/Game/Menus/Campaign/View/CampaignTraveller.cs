using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Menus.Preview;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>The player's figure on the campaign map. It waits in front of the next sign or at a fork.</summary>
public class CampaignTraveller : Component, ICampaignMapPart
{
    const float SignDistance = 2.3f,   // metres between the figure and a sign
        LastSignDistance = 3.4f;   // greater, because the last sign is larger

    const float Speed = 5, Size = 1.7f;
    public const float WalkTime = 1.5f;   // seconds (real time) from one sign to the next

    public SController Figure;

    CampaignMap _map;

    /// <summary>Where the figure is standing or walking to.</summary>
    public Vector2 Destination { get; private set; }

    public void Init(CampaignMap map)
    {
        _map = map;
        CampaignRunData run = map.CampaignView.CampaignData!.CurrentRun!;
        run.OnNodeChanged += OnNodeChanged;
        Own(new DisposableAction(() => run.OnNodeChanged -= OnNodeChanged));
        Object.Position = Destination = FindDestination();
        Figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right, kinematic = true });
        Figure.SetState(SCState.animation);
        this.Observe(Game.DataController.EquipedSkin, (_, skin) => Figure.equipmentHolder.EquipSkinOnAnimation(skin));
        PlayIdle();
    }

    void OnNodeChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        Vector2 destination = FindDestination();
        if (next is not (CampaignNodeState.Current or CampaignNodeState.CanChoose) || destination == Destination)
            return;
        Destination = destination;
        StopRoutines();
        Run(Walk(next == CampaignNodeState.Current ? FindPathTo(_map.Find(step.Id)!) : null));
    }

    Vector2 FindDestination()
    {
        CampaignNodeView? currentNode = _map.NodeViews.FirstOrDefault(static node => node.Data.State.Value == CampaignNodeState.Current);
        CampaignNodeView node = currentNode ?? _map.NodeViews.LastOrDefault(static node => node.Data.State.Value == CampaignNodeState.Completed) ?? _map.NodeViews[0];
        bool isFork = node.OutPaths.Exists(static path => path.TargetNode?.Data.State.Value == CampaignNodeState.CanChoose);
        return !isFork && FindPathTo(node) is { } path ? path.GetPoint(GetStopFraction(path)) : node.Object.Position + new Vector2(SignDistance, 0);
    }

    CampaignMapPath? FindPathTo(CampaignNodeView node) => _map.NodeViews.Where(static origin => origin.Data.State.Value == CampaignNodeState.Completed)
        .SelectMany(static origin => origin.OutPaths).FirstOrDefault(path => path.TargetNode == node);

    static float GetStopFraction(CampaignMapPath path) => 1 - (path.TargetNode!.OutPaths.Count == 0 ? LastSignDistance : SignDistance) / path.Lines.Sum(static line => line.Spline.GetLength());

    IEnumerator<After> Walk(CampaignMapPath? path)
    {
        Vector2 origin = Object.Position;
        Figure.animationController.PlayRunAnimation(Speed);
        for (float t = 0; t < 1; t += Clock.RealDelta / WalkTime)
        {
            Object.Position = path == null ? Vector2.Lerp(origin, Destination, t) : path.GetPoint(t * GetStopFraction(path)) + (origin - path.GetPoint(0)) * Math.Max(0, 1 - 3 * t);
            yield return After.Frame;
        }
        Object.Position = Destination;
        PlayIdle();
    }

    void PlayIdle() => Figure.animationController.PlayStunt("standing_idle");

    internal static SceneObject Build()
    {
        SceneObject figure = FigureTemplate.BuildFigure();
        figure.LocalPosition = new(0, PreviewTemplates.HipHeight);
        return new("traveller", scale: new(Size)) { new CampaignTraveller { Figure = figure.Get<SController>()! }, figure };
    }
}

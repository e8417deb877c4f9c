using Mirevale.Menus.Preview;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign.View;

/// <summary>The player on his way. He waits beside the sign that is next, and walks on when a step is done.</summary>
public class CampaignTraveller : Component, ICampaignMapPart
{
    /// <summary>In metres: how far from a sign he stands.</summary>
    const float Beside = 1.6f;
    const float WalkTime = 1.5f, Speed = 5, Size = 1.7f;

    public SController Figure;

    CampaignMap _map;

    /// <summary>Where the view should be.</summary>
    public Vector2 Destination { get; private set; }

    public void Init(CampaignMap map)
    {
        _map = map;
        CampaignRunData run = map.CampaignView.CampaignData!.CurrentRun!;
        run.OnNodeChanged += OnNodeChanged;
        Own(new AtEnd(() => run.OnNodeChanged -= OnNodeChanged));
        CampaignNodeView? last = map.NodeViews.LastOrDefault(static node => node.Data.State.Value is CampaignNodeState.Current or CampaignNodeState.Completed);
        Object.Position = Destination = PlaceAt(map.NodeViews.FirstOrDefault(static node => node.Data.State.Value == CampaignNodeState.Current) ?? last ?? map.NodeViews[0]);
        Figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right, kinematic = true });
        Figure.SetState(SCState.animation);
        this.Follow(Game.DataController.EquipedSkin, (_, skin) => Figure.equipmentHolder.EquipSkinOnAnimation(skin));
        Rest();
    }

    void OnNodeChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        if (next != CampaignNodeState.Current || _map.Find(step.Id) is not { } node)
            return;
        Destination = PlaceAt(node);
        StopRoutines();
        Run(Walk(WayTo(node)));
    }

    /// <summary>On the way that he came, shortly before the sign.</summary>
    Vector2 PlaceAt(CampaignNodeView node) => WayTo(node) is { } way ? way.GetPoint(ShareBefore(way)) : node.Object.Position - new Vector2(Beside, 0);

    CampaignMapPath? WayTo(CampaignNodeView node) => _map.NodeViews.Where(static from => from.Data.State.Value == CampaignNodeState.Completed)
        .SelectMany(static from => from.OutPaths).FirstOrDefault(path => path.TargetNode == node);

    static float ShareBefore(CampaignMapPath way) => 1 - Beside / way.Lines.Sum(static line => line.Spline.GetLength());

    IEnumerator<After> Walk(CampaignMapPath? way)
    {
        Vector2 from = Object.Position;
        Figure.animationController.PlayRunAnimation(Speed);
        for (float t = 0; t < 1; t += Clock.RealDelta / WalkTime)
        {
            Vector2 at = way?.GetPoint(t * ShareBefore(way)) ?? Destination, start = way?.GetPoint(0) ?? Destination;
            Object.Position = at + (from - start) * Math.Max(0, 1 - 3 * t);
            yield return After.Frame;
        }
        Object.Position = Destination;
        Rest();
    }

    void Rest() => Figure.animationController.PlayStunt("standing_idle");

    internal static SceneObject Build()
    {
        SceneObject figure = FigureTemplate.Figure();
        figure.LocalPosition = new(0, PreviewTemplates.HipHeight);
        return new("traveller", scale: new(Size)) { new CampaignTraveller { Figure = figure.Get<SController>()! }, figure };
    }
}

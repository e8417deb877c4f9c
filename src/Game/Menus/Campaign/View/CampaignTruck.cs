using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>The bandits' truck, always one stop ahead of the player. Drives off when the player catches up, except at the last stop.</summary>
public class CampaignTruck : Component, ICampaignMapPart
{
    const float DriveDistance = 24,   // metres; takes the truck out of view
        DriveTime = 1;   // seconds, real time

    public List<CampaignTruckStop> Stops = [];
    public SpriteVisual Visual;
    public AudioSource Horn;

    CampaignMap _map;

    public void Init(CampaignMap map)
    {
        _map = map;
        CampaignRunData run = map.CampaignView.CampaignData!.CurrentRun!;
        run.OnNodeChanged += OnNodeChanged;
        Own(new DisposableAction(() => run.OnNodeChanged -= OnNodeChanged));
        Park();
    }

    void OnNodeChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        if (next == CampaignNodeState.Completed)
            Park();
        if (next != CampaignNodeState.Current || !Stops.SkipLast(1).Any(stop => stop.UntilNode == step.Id))
            return;
        Horn.Play();
        Tween.Stop(Object);
        Object.TweenPosition(Object.Position + new Vector2(DriveDistance, 0), DriveTime).With(Ease.InQuad).InRealTime().Then(Park);
    }

    void Park()
    {
        CampaignTruckStop? stop = Stops.Find(IsAhead);
        Visual.Enabled = stop != null;
        if (stop != null)
            (Object.LocalPosition, Visual.Sprite) = (stop.Position, stop.Picture);
    }

    bool IsAhead(CampaignTruckStop stop) => _map.Find(stop.UntilNode)!.Data.State.Value switch
    {
        CampaignNodeState.None => true,
        CampaignNodeState.Current => stop == Stops[^1],
        _ => false,
    };
}

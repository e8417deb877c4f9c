using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>The bandits are always one stop ahead: when the player arrives they drive on, with friend and duck. At the last one they wait for him.</summary>
public class CampaignTruck : Component, ICampaignMapPart
{
    /// <summary>In metres and real seconds: how far they drive until nobody sees them.</summary>
    const float DriveDistance = 24, DriveTime = 1;

    public List<CampaignTruckStop> Stops = [];
    public SpriteVisual Picture;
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
        Picture.Enabled = stop != null;
        if (stop != null)
            (Object.LocalPosition, Picture.Sprite) = (stop.Position, stop.Picture);
    }

    bool IsAhead(CampaignTruckStop stop) => _map.Find(stop.UntilNode)!.Data.State.Value switch
    {
        CampaignNodeState.None => true,
        CampaignNodeState.Current => stop == Stops[^1],
        _ => false,
    };
}

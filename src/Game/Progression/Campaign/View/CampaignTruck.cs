namespace Mirevale.Progression.Campaign.View;

/// <summary>The bandits are always one stop ahead: when the player arrives they drive on, with friend and duck.</summary>
public class CampaignTruck : Component, ICampaignMapPart
{
    /// <summary>In metres and real seconds: how far they drive until nobody sees them.</summary>
    const float Way = 24, Time = 1;

    public List<CampaignTruckStop> Stops = [];
    public SpriteVisual Picture;
    public AudioSource Horn;

    CampaignMap _map;

    public void Init(CampaignMap map)
    {
        _map = map;
        CampaignRunData run = map.CampaignView.CampaignData!.CurrentRun!;
        run.OnNodeChanged += OnNodeChanged;
        Own(new AtEnd(() => run.OnNodeChanged -= OnNodeChanged));
        Park();
    }

    void OnNodeChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        if (next != CampaignNodeState.Current || !Stops.Exists(stop => stop.Until == step.Id))
            return;
        Horn.Play();
        Tween.Stop(Object);
        Object.TweenPosition(Object.Position + new Vector2(Way, 0), Time).With(Ease.InQuad).InRealTime().Then(Park);
    }

    /// <summary>At the first stop that the player hasn't reached.</summary>
    void Park()
    {
        CampaignTruckStop? stop = Stops.Find(stop => _map.Find(stop.Until)!.Data.State.Value == CampaignNodeState.None);
        Picture.Enabled = stop != null;
        if (stop != null)
            (Object.LocalPosition, Picture.Sprite) = (stop.Place, stop.Picture);
    }
}

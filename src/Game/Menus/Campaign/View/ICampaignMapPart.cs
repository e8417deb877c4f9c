namespace Mirevale.Menus.Campaign.View;

/// <summary>A part of the campaign map that changes during a run.</summary>
public interface ICampaignMapPart
{
    /// <summary>Called once all nodes on the map have been initialised.</summary>
    void Init(CampaignMap map);
}

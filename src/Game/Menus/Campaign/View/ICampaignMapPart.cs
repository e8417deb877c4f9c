namespace Mirevale.Menus.Campaign.View;

/// <summary>A part of the campaign map that changes during a run.</summary>
public interface ICampaignMapPart
{
    /// <summary>Called once the map's nodes have their state.</summary>
    void Init(CampaignMap map);
}

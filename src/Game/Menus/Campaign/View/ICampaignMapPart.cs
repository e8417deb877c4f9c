namespace Mirevale.Menus.Campaign.View;

/// <summary>A part of the campaign map that changes during a run.</summary>
public interface ICampaignMapPart
{
    /// <summary>Called once all nodes on the map have been initialized.</summary>
    void Init(CampaignMap map);
}

namespace Mirevale.Menus.Campaign.View;

/// <summary>Something on a map that goes with the run.</summary>
public interface ICampaignMapPart
{
    /// <summary>Its nodes know their state.</summary>
    void Init(CampaignMap map);
}

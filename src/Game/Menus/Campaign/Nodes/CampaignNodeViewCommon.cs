namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>The parts shared by level and reward nodes.</summary>
public class CampaignNodeViewCommon
{
    public SceneObject ActiveGroup;   // shown once the player can reach the node
    public SceneObject PassiveGroup;   // shown while the player can't reach the node
    public Curve ScaleCurve;   // animates the sign's entrance
}

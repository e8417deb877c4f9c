namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>What the views of levels and rewards have in common.</summary>
public class CampaignNodeViewCommon
{
    /// <summary>Stands there once the node can be reached.</summary>
    public SceneObject ActiveGroup;

    /// <summary>And this until then.</summary>
    public SceneObject PassiveGroup;

    /// <summary>How its sign springs up.</summary>
    public Curve ScaleCurve;
}

namespace Mirevale.Menus.Campaign.Nodes;

public class CampaignNodeUI_Reward : CampaignNodeUI
{
    /// <summary>Says that the sign can be pressed.</summary>
    public SceneObject ClaimButton;

    /// <summary>Of what was reached.</summary>
    public SceneObject Rim;
    public Image Icon;
    public Label AmountText;
}

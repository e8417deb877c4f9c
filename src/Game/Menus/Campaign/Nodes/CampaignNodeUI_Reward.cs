namespace Mirevale.Menus.Campaign.Nodes;

public class CampaignNodeUI_Reward : CampaignNodeUI
{
    public SceneObject ClaimButton;   // a label prompting the player to click the sign
    public SceneObject Border;   // shown once the player has reached the reward
    public Image Icon;
    public Label AmountText;
}

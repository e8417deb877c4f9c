namespace Mirevale.Menus.Campaign.Nodes;

public class CampaignNodeUI_Level : CampaignNodeUI
{
    public Image LevelIcon;

    public SceneObject Glow,   // shown on levels the player can start or choose now
        Border;   // shown on all levels that aren't locked
    public SceneObject Lock;   // shown on levels the player can't reach
    public SceneObject Key;   // in free play, shows which key starts the selected level

    /// <summary>Covers the level while the player has no play points, and counts down until they get more.</summary>
    public SceneObject LockGroup;
    public Label TimerText;
    public MButton UnlockForAdsButton;
    public Label UnlockForAdsText;
}

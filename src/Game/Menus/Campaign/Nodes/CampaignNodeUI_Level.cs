namespace Mirevale.Menus.Campaign.Nodes;

public class CampaignNodeUI_Level : CampaignNodeUI
{
    public Image LevelIcon;

    public SceneObject Glow,   // shown on levels the player can start or choose now
        Rim;   // shown on all levels that aren't locked
    public SceneObject Lock;   // shown on levels the player can't reach yet
    public SceneObject Key;   // shows the key that starts the level selected in free play

    /// <summary>Covers the level while the player is out of play points, and says when they get new ones.</summary>
    public SceneObject LockGroup;
    public Label TimerText;
    public MButton UnlockForAdsButton;
    public Label UnlockForAdsText;
}

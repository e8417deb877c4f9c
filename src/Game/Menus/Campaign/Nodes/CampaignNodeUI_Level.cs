namespace Mirevale.Menus.Campaign.Nodes;

public class CampaignNodeUI_Level : CampaignNodeUI
{
    public Image LevelIcon;

    /// <summary>The pale light around what can be played now, and the rim of what can or could be.</summary>
    public SceneObject Glow, Rim;

    /// <summary>On what can't be reached yet.</summary>
    public SceneObject Lock;

    /// <summary>On what it plays, once all can be played.</summary>
    public SceneObject Key;

    /// <summary>Says when the run goes on.</summary>
    public SceneObject LockGroup;
    public Label TimerText;
    public MButton UnlockForAdsButton;
    public Label UnlockForAdsText;
}

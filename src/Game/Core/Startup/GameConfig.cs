namespace Mirevale.Core.Startup;

/// <summary>Settings that differ between players and developers. The ID is the file name.</summary>
public class GameConfig : DataAsset
{
    public bool isDevMode;
    public bool ForceTutorialDev;   // start with the tutorial, which is normally skipped in developer mode
    public bool ShowDevConsoleButton = true;
    public bool EncryptSave;
    public string ServerEnvironment;   // the server to connect to, unless the player has chosen another
    public bool ShortCampaignReset;   // resets the campaign's play points sooner, for testing
    public OptionalValue<int> TargetFpsInEditor = new(false, 15);   // lets developers simulate a slow device

    public string Id => Name;

    public bool IsDevModeOrEditor => isDevMode || Game.isEditor;
}

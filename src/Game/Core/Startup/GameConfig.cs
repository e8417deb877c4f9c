namespace Mirevale.Core.Startup;

/// <summary>The settings that differ between players and developers. The ID is the name of the file.</summary>
public class GameConfig : DataAsset
{
    public bool isDevMode;
    public bool ForceTutorialDev;   // start with the tutorial, which developers normally skip

    public bool ShowDevConsoleButton = true;
    public bool EncryptSave;
    public string ServerEnvironment;   // the name of the server to connect to

    public bool ShortCampaignReset;
    public OptionalValue<int> TargetFpsInEditor = new(false, 15);   // frame rate, for developers who want to see how the game runs on a slow device

    public string Id => Name;

    public bool IsDevModeOrEditor => isDevMode || Game.isEditor;
}

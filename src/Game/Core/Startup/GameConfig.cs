namespace Mirevale.Core.Startup;

/// <summary>What differs between the game as players get it and as its developers run it. Its name is its id.</summary>
public class GameConfig : DataAsset
{
    public bool isDevMode;

    /// <summary>New players begin with the tutorial also where developers would skip it.</summary>
    public bool ForceTutorialDev;

    public bool ShowDevConsoleButton = true;
    public bool EncryptSave;

    /// <summary>The name of the server to talk to.</summary>
    public string ServerEnvironment;

    public bool ShortCampaignReset;

    /// <summary>Frames a second for developers who want to see how the game plays on a slow device.</summary>
    public OptionalValue<int> TargetFpsInEditor = new(false, 15);

    public string Id => Name;

    public bool IsDevModeOrEditor => isDevMode || Game.isEditor;
}

using Mirevale.Core.Modes;
using Mirevale.Core.Startup;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Online.Connection;
using Mirevale.Services.Analytics;
using Mirevale.Services.Links;

namespace Mirevale.Core;

/// <summary>Starts all managers and provides global access to them.</summary>
public partial class Game : Component
{
    public const string TutorialCompletedKey = "TutorialCompleted";   // Prefs key

    public static Game Inst;
    public static GameMode? gameMode;   // null while the scene is changing

    public static AssemblyUtils assemblyUtils;
    public static ContentManager contentManager;
    public static DataManager DataManager;
    public static DataContainerController_Game DataController;
    public static DataContainerController_Temp TempDataController;
    public static GameConfig config;

    /// <summary>The name of the active game configuration. Chosen on first use because the first scene's loggers need it before the game starts.</summary>
    public static string GameConfigId { get => _gameConfigId ??= BootstrapConfig.ChooseId(); set => _gameConfigId = value; }

    public static References? References;
    public static IRemoteConfigsProvider RemoteConfigs;
    public static BackendApi? Backend;
    public static IAnalytics Analytics { get; internal set; } = new Analytics_Dummy();
    public static GameEventsListenerComposite GameEvents;
    public static ILocalization Localization;

    static string? _gameConfigId;
    static DeepLinkHandler? _deepLinkHandler;

    readonly EngineLogger _log = new("Game");

    /// <summary>True from the end of startup until the game is reset.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>The player's progress, which is saved every few seconds.</summary>
    public static DataContainer_Game Data => DataController.Model;

    /// <summary>Saves the player's progress immediately instead of waiting for the next autosave.</summary>
    /// <returns>Whether the save succeeded.</returns>
    public static Task<bool> SaveProgress() => DataManager.Save(DataController, null);

    public static DataContainer_Temp TempData => TempDataController.Model;

    /// <summary>The current language code, such as "en".</summary>
    public static string Language => string.IsNullOrEmpty(Data.Settings.Language) ? "en" : Data.Settings.Language;

    public static string Version => App.Version;

    /// <summary>Whether the game was started with --dev.</summary>
    public static bool isEditor => App.IsDeveloperMode;

    public static bool IsMenu => gameMode?.gameModeType == GameModeType.Menu;

    public static bool IsMapEditor => gameMode?.gameModeType == GameModeType.Editor;

    public static string CurrentSceneName => Scenes.Active.Name;

    public static T Config<T>() where T : class, new() => RemoteConfigs.Get<T>();

    /// <summary>Opens a web page in the browser. Rejects other kinds of links, because the URL can come from the server or another player.</summary>
    public static void OpenURL(string url) => App.OpenLink(url);

    /// <summary>Raised just before the next scene loads.</summary>
    public static event Action? OnBeforeSceneLoading;

    internal static void AnnounceSceneChange() => OnBeforeSceneLoading?.Invoke();

    /// <summary>Clears static fields that must not outlive the engine, e.g. between tests. <see cref="ResetGameFromSave"/> keeps most of them.</summary>
    [AtStart]
    static void ResetStatics()
    {
        Inst = null!;
        gameMode = null;
        References = null;
        RemoteConfigs = null!;
        Backend = null;
        (_deepLinkHandler, _serverGameConfig) = (null, null);
        (_gameConfigId, IsInitialized, OnBeforeSceneLoading) = (null, false, null);
        (_requestedScene, _isStartingMode) = (null, false);
    }
}

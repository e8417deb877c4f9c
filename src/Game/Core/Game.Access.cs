using Mirevale.Core.Modes;
using Mirevale.Core.Startup;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Online.Connection;
using Mirevale.Services.Analytics;
using Mirevale.Services.Links;

namespace Mirevale.Core;

/// <summary>The root of the game: it starts every manager, and is the way from any class to what is shared by all.</summary>
public partial class Game : Component
{
    /// <summary>The preference that says whether the tutorial is finished.</summary>
    public const string TutorialCompletedKey = "TutorialCompleted";

    public static Game Inst;

    /// <summary>Null while scenes change.</summary>
    public static GameMode? gameMode;

    public static AssemblyUtils assemblyUtils;
    public static ContentManager contentManager;
    public static DataManager DataManager;
    public static DataContainerController_Game DataController;
    public static DataContainerController_Temp TempDataController;
    public static GameConfig config;

    /// <summary>The name of the game configuration in force. Loggers of the scene in which the program starts ask for it before the game does.</summary>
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

    /// <summary>From the end of its start to a reset.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>The player's progress, as it is saved every few seconds.</summary>
    public static DataContainer_Game Data => DataController.Model;

    /// <summary>For what must not wait for the next save.</summary>
    /// <returns>Whether it is written.</returns>
    public static Task<bool> SaveProgress() => DataManager.Save(DataController, null);

    public static DataContainer_Temp TempData => TempDataController.Model;

    /// <summary>Its code, such as "en".</summary>
    public static string Language => string.IsNullOrEmpty(Data.Settings.Language) ? "en" : Data.Settings.Language;

    public static string Version => App.Version;

    /// <summary>The program was started with --dev.</summary>
    public static bool isEditor => App.IsDeveloperMode;

    public static bool IsMenu => gameMode?.gameModeType == GameModeType.Menu;

    public static bool IsMapEditor => gameMode?.gameModeType == GameModeType.Editor;

    public static string CurrentSceneName => Scenes.Active.Name;

    public static T Config<T>() where T : class, new() => RemoteConfigs.Get<T>();

    /// <summary>In the browser: web addresses only, since links also come from the backend and from other players.</summary>
    public static void OpenURL(string url) => App.OpenLink(url);

    /// <summary>Raised just before the next scene loads.</summary>
    public static event Action? OnBeforeSceneLoading;

    internal static void AnnounceSceneChange() => OnBeforeSceneLoading?.Invoke();

    /// <summary>At a clean start. A reset keeps most of these.</summary>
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

using Mirevale.Core.Modes;
using Mirevale.Core.Pointer;
using Mirevale.Core.Startup;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Data.Streaming;
using Mirevale.Economy;
using Mirevale.Gameplay.Controls;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Gameplay.Statistics;
using Mirevale.LevelObjects;
using Mirevale.Maps;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Progression;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;
using Mirevale.Services;
using Mirevale.Stick;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Audio;
using Mirevale.Ui.Effects;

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

    /// <summary>The name of the game configuration in force.</summary>
    public static string GameConfigId = "prod";

    public static References? References;
    public static IRemoteConfigsProvider RemoteConfigs;
    public static BackendApi? Backend;
    public static readonly IAnalytics Analytics = new Analytics_Dummy();
    public static GameEventsListenerComposite GameEvents;
    public static ILocalization Localization;

    static GameAnalyticsManager? _gameAnalytics;
    static DeepLinkHandler? _deepLinkHandler;

    ClientMisc _clientMisc;

    readonly EngineLogger _log = new("Game");

    public MInput mInput;
    public MapManager MapManager;
    public CampaignManager campaignManager;
    public UINotificationManager uiNotificationManager;
    public FX fx;
    public MGraphics graphics;
    public TimedTaskUtils TimedTasks;
    public EconomyManager economyManager;
    public StoreManager storeManager;
    public UIEffects uiEffects;
    public ScreenManager screenManager;
    public DailyManager dailyManager;
    public AdManager adManager;
    public Monetization monetization;
    public UIMisc uiMisc;
    public OverlayUI overlayUI;
    public MusicManager musicManager;
    public StickUtils stickUtils;
    public StatTrackerPopupUI statTrackerPopupUI;
    public TrickPopupUI trickPopupUI;
    public LootboxManager lootboxManager;
    public MissionManager missionManager;
    public AchievementManager achievementManager;
    public TrickDetectionSystem trickDetectionSystem;
    public ReviewSystem reviewSystem;
    public Network network;
    public InputSystem inputSystem;
    public MinigameManager minigameManager;
    public StreamingAssetsHelper streamingAssetsHelper;
    public SkinManager skinManager;
    public FlowManager flowManager;
    public InboxManager inboxManager;
    public NewsManager newsManager;
    public StickPreviewManager stickPreviewManager;
    public SocialsManager SocialsManager;
    public VideoReplayManager_Dummy VideoReplayManagerDummy;

    public Pool pool { get; } = new();
    public LevelManager levelManager { get; private set; }
    public StatManager statManager { get; private set; }
    public PlayModeManager playModeManager { get; private set; }
    public List<BasePlatform> platforms { get; private set; } = [];
    public BasePlatform Platform { get; private set; }
    public INotificationManager NotificationManager { get; private set; }
    public VideoReplayManager VideoReplayManager { get; private set; }

    /// <summary>From the end of its start to a reset.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>The player's progress, as it is saved every few seconds.</summary>
    public static DataContainer_Game Data => DataController.Model;

    public static DataContainer_Temp TempData => TempDataController.Model;

    /// <summary>As a code.</summary>
    public static string Language => string.IsNullOrEmpty(Data.Settings.Language) ? "en" : Data.Settings.Language;

    public static string Version => App.Version;

    /// <summary>Developers play with all their aids.</summary>
    public static bool isEditor => App.Developer;

    public static bool IsMenu => gameMode?.gameModeType == GameModeType.Menu;

    public static bool IsMapEditor => gameMode?.gameModeType == GameModeType.Editor;

    public static string CurrentSceneName => Scenes.Active.Name;

    public static T Config<T>() where T : class, new() => RemoteConfigs.Get<T>();

    /// <summary>Where the backend of this game configuration is found.</summary>
    internal static ServerEndpoint Endpoint => Config<ServerRemoteConfig>().ApiEndpoints[config.ServerEnvironment];

    /// <summary>In the browser: web addresses only, since links also come from the backend and from other players.</summary>
    public static void OpenURL(string url) => App.OpenLink(url);

    /// <summary>Raised just before the next scene loads.</summary>
    public static event Action? OnBeforeSceneLoading;

    internal static void AnnounceSceneChange() => OnBeforeSceneLoading?.Invoke();

    /// <summary>A new process has nothing from the last one.</summary>
    [AtStart]
    static void Forget()
    {
        (Inst, gameMode, References, RemoteConfigs, Backend) = (null!, null, null, null!, null);
        (_gameAnalytics, _deepLinkHandler, _serverGameConfig) = (null, null, null);
        (GameConfigId, IsInitialized, OnBeforeSceneLoading) = ("prod", false, null);
        (_nextScene, _isChangingScene, _isStartingMode) = (null, false, false);
    }
}

using Korvo.Audio;
using Mirevale.Core.Profiling;
using Mirevale.Core.Startup;
using Mirevale.Data;
using Mirevale.Data.AssetRefs;
using Mirevale.Data.Downloads;
using Mirevale.Data.Streaming;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Services;
using Mirevale.Services.Analytics;
using Mirevale.Services.Links;
using Mirevale.Services.Notifications;
using Mirevale.Services.Replays;
using Mirevale.Stick;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Core;

public partial class Game
{
    const float BackgroundWorkDelay = 5;   // seconds before starting work that isn't urgent

    public async Task Init()
    {
        LoadProfiler.Mark("Game init systems start");
        Inst = this;
        Object.MakePersistent();
        try
        {
            await InitSystems_v2();
            await LoadGameModeAsync();
        }
        catch (Exception) when (isDisposing)
        {
            return;   // the window was closed during startup
        }
        catch (Exception e)
        {
            _log.Error($"Game Exception:\n{e}");
            LoadingScreen.ShowFailure(e.Message);
        }
        CreatePeriodicTasks();
        InitBackground().Forget();
        Scenes.ActiveChanged += OnActiveSceneChanged;
        App.BeforeQuit = SaveBeforeQuit;
        IsInitialized = true;
        if (IsMenu)
            lootboxManager.OpenGivenLootboxes().Forget();
        LoadProfiler.Mark("Game init end");
    }

    /// <summary>Initialises the managers. The order matters because many depend on earlier ones.</summary>
    async Task InitSystems_v2()
    {
        Task loadReferencesTask = LoadReferences();
        RemoteConfigs ??= new RemoteConfigFromResources("RemoteConfigs", JsonUtils.Serializer);
        LoadProfiler.Mark("RemoteConfigs");
        GameEvents = new GameEventsListenerComposite();
        InitAnalytics();
        ServerChoice.SelectEndpoint();
        Backend ??= new BackendApi(ServerChoice.Endpoint.ApiUrl ?? "");
        RemoteConfigOverrides.ApplyAndRefresh();
        LoadProfiler.Mark("SimpleApi create");
        await loadReferencesTask;
        LoadProfiler.Mark("Finished data!");

        InitLanguage();
        AudioManager.Instance.Init(Data.Settings);
        uiMisc.Init();
        screenManager.Init();
        MAssets.InitIfNeeded();
        SectionProfiler.Begin("StreamingHelper");
        await streamingAssetsHelper.Init();
        SectionProfiler.End("StreamingHelper");
        InitPlatform();
        LoadProfiler.Mark("ContentManager Init");
        pool.Init();
        mInput.Init();
        LoadProfiler.Mark("Small misc");
        await FindPlatform();

        inputSystem.Init();
        economyManager.Init();
        LoadProfiler.Mark("Skin+Map Manager start");
        skinManager.Init();
        Task initMapsTask = MapManager.InitAsync();
        stickPreviewManager.Init();
        await initMapsTask;
        LoadProfiler.Mark("Skin+Map Manager end");

        monetization.Init();
        statManager = new StatManager();
        statManager.Init();
        adManager.Setup();
        LoadProfiler.Mark("StoreManager start");
        storeManager.Init();
        LoadProfiler.Mark("StoreManager end");
        await network.Init();
        LoadProfiler.Mark("Network Init");
        _clientMisc = new ClientMisc();
        NotificationManager.Init();
        LoadProfiler.Mark("NotificationManager Init");
        VideoReplayManager.Init();
        trickDetectionSystem.Init();
        achievementManager.Init();
        LoadProfiler.Mark("Achievements");
        missionManager.Init();
        LoadProfiler.Mark("Missions");
        lootboxManager.Init();
        DailyManager.inst = dailyManager;
        graphics.Init();
        LoadProfiler.Mark("Graphics");

        StickUtils.inst = stickUtils;
        levelManager = new LevelManager();
        levelManager.Init();
        playModeManager = Object.Add(new PlayModeManager());
        playModeManager.Init();
        campaignManager.Init();
        PendingRewards.Init();
        LoadProfiler.Mark("Campaigns");
        musicManager.Init();
        musicManager.PlayMusic(EMusicType.Menu);
        overlayUI.Init();
        LoadProfiler.Mark("GameUI Init");
        UINotificationManager.inst = uiNotificationManager;
        statTrackerPopupUI.Init();
        trickPopupUI.Init();
        LoadProfiler.Mark("TrickPopupUI");
        FX.inst = fx;
        LoadProfiler.Mark("FX");
        uiEffects.Init();
        reviewSystem.Init();
        network.InitApiClient();

        _deepLinkHandler ??= new DeepLinkHandler();
        SocialsManager.Init();
        inboxManager.Init();
        newsManager.Init();
        FlowManager.inst = flowManager;
        InitSettings();
        if (config.isDevMode)
            Assets.Get<Template>("Debug/DevCheats")!.Create(Object);
        LoadProfiler.Mark("Game init systems end");
        if (BootstrapManager.ProfileStartup)
        {
            LoadProfiler.PrintTimeline();
            SectionProfiler.Log();
        }
        InstallReferrerDefered().Forget();
    }

    static Task LoadReferences()
    {
        if (References != null)
            return Task.CompletedTask;
        References = new References(new ReferenceLoader_Resources("SharedResources"));
        LoadProfiler.Mark("References start load");
        return References.Load();
    }

    static void InitAnalytics()
    {
        var analytics = new GameAnalyticsManager();
        GameEventsListenerComposite gameEvents = GameEvents;
        analytics.InitDefered(() => analytics.SubscribeToGameEvents(gameEvents)).Forget();
    }

    static void InitLanguage()
    {
        if (string.IsNullOrEmpty(Data.Settings.Language))
            Data.Settings.Language = Localization.DetermineLanguage();
        Localization.SetLanguage(contentManager.GetLanguageInfo(Data.Settings.Language)!.LanguageCode);
    }

    void InitPlatform()
    {
        NotificationManager = new NotificationManager_Dummy();
        VideoReplayManager = Object.Add<VideoReplayManager>(App.HasWindow ? new VideoReplayManager_Desktop() : new VideoReplayManager_Dummy());
    }

    async Task FindPlatform()
    {
        platforms = Assets.All<BasePlatform>("Platforms");
        Platform = platforms.Find(platform => platform.SupportedRuntimePlatforms.Exists(OperatingSystem.IsOSPlatform))
            ?? throw new PlatformNotSupportedException("Platform info is not found");
        LoadProfiler.Mark("Platform Find");
        await Platform.Init();
        LoadProfiler.Mark("Platform Init");
    }

    /// <summary>Uses the display's refresh rate, unless a developer has configured a different frame rate.</summary>
    static void InitSettings() => App.FrameRate = isEditor && config.TargetFpsInEditor.Enabled ? config.TargetFpsInEditor.Value : null;

    async Task InitBackground()
    {
        adManager.InitAsync().Forget();   // start this without delay: the player may open a lootbox right away, which can require an ad
        await After.Seconds(BackgroundWorkDelay);
        CachedDownloader.DeleteUnused().Forget();
    }

    /// <summary>Looks up who invited the player to the game. The result is cached.</summary>
    static Task InstallReferrerDefered() => InstallReferrer.TryGetReferrerParam();
}

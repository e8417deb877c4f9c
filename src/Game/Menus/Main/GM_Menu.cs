using Mirevale.Core.Modes;
using Mirevale.Core.Profiling;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.News;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Goals;
using Mirevale.Menus.Inbox;
using Mirevale.Menus.Levels;
using Mirevale.Menus.PlayModes;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Analytics;

namespace Mirevale.Menus.Main;

/// <summary>The main menu's game mode.</summary>
public class GM_Menu : GameMode
{
    readonly EngineLogger _log = new("GM_Menu");

    public MainMenuCanvas mainMenuCanvas;

    public override async Task Init()
    {
        await base.Init();
        Game.Inst.playModeManager.UpdatePlayModesData();
        mainMenuCanvas.Initialize();
        LoadProfiler.Mark("MainMenuCanvas Initialize");
        LoadProfiler.Mark("GameUI Show");
        Game.Inst.musicManager.MuteMusic(false);
        mainMenuCanvas.mainMenuRoot.Active = true;
        LoadProfiler.Mark("mainMenuRootGO");
        Game.Analytics.SetScreen(GameScreenType.Menu);
        Game.Inst.adManager.BannerClear(true);
        PreloadScreens();
        InitBackground();
    }

    /// <summary>Announces new play modes, fetches the inbox and starts the player's own server. Runs after the menu has appeared, so none of this delays it.</summary>
    public override void OnShown()
    {
        foreach (PlayModeInfo mode in PlayModeManager.Inst.TakeUnannouncedModes())
            Announce(mode);
        InboxManager.Inst.FetchIfDue();
        if (ServerChoice.IsOwnServer)
            this.WaitFrames(OwnServer.StartIfNeeded, 2);
    }

    public override void Tick() => mainMenuCanvas.Tick();

    protected override async Task OnStop()
    {
        mainMenuCanvas.mainMenuRoot.Active = false;
        _log.Info("GM_Menu Stop!");
        await Game.Inst.UnloadScene(Game.MenuScene);
    }

    /// <summary>Shows a card with a button that opens a play mode the player has just unlocked.</summary>
    static void Announce(PlayModeInfo mode) => StatTrackerPopupUI.Instance.Show(new(StatTracker: null)
    {
        News = MFormat.Localize("PlayMode.New", MFormat.Localize(mode.LocalizationKey)), Icon = mode.IconImage,
        IsDue = () => PlayModeManager.Inst.PlayModeIsNew(mode.Id),
        OnClaimReward = _ =>
        {
            ScreenManager.inst.HideAllCurrent<LevelsPanel>();
            PlayModeCardController.SelectAndOpen(mode).Forget();
        },
    });

    /// <summary>Preloads screens that open by themselves or that almost every player uses.</summary>
    static void PreloadScreens()
    {
        ScreenManager.Preload<DailyScreenData>();
        ScreenManager.Preload<MissionScreenData>();
        ScreenManager.Preload<AchievementScreenData>();
        ScreenManager.Preload<LootBoxScreenData>();
        ScreenManager.Preload<InboxScreenData>();
    }

    /// <summary>Logs the player in and loads the news whenever the computer goes online.</summary>
    void InitBackground() => this.Observe(InternetChecker.Inst.IsConnected, static (_, isConnected) =>
    {
        if (!isConnected)
            return;
        Network.ApiClient!.TryToLogin("", needsFullAccount: false, isUserInitiated: false).Forget();
        NewsManager.Inst.Load().Forget();
    });
}

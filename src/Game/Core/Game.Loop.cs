using Korvo.Stats;
using Mirevale.Core.DebugDrawing;
using Mirevale.Core.Startup;
using Mirevale.Data.Saving;
using Mirevale.Gameplay;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Ui.Media;

namespace Mirevale.Core;

public partial class Game
{
    static readonly string VersionLabel = $"Dev {Version}";

    /// <summary>Once the backend has sent it, it is valid for the whole run of the program.</summary>
    static MainGameConfig? _serverGameConfig;

    PeriodicTask[] _periodicTasks = [];
    bool isDisposing;

    /// <summary>True when the window is minimised, false when it is back.</summary>
    public event Action<bool>? OnGamePauseEvent;

    protected override void OnFrame() => Tick();

    protected override void OnLateFrame() => LateTick();

    protected override void OnPause(bool minimised) => OnGamePause(minimised);

    protected override void OnQuit() => OnAppQuit();

    void CreatePeriodicTasks() => _periodicTasks =
    [
        new(0, _log, TickMode, campaignManager.Tick, mInput.Tick, screenManager.Tick, ScreenshotUtil.Tick, graphics.Tick,
            adManager.Tick, storeManager.Tick, network.Tick, DataManager.Tick, static () => _deepLinkHandler?.Tick(), androidIntentHandler.Tick),
        new(1, _log, streamingAssetsHelper.SlowTick, MapManager.OneSecondTick, skinManager.OneSecondTick),
        new(5, _log, () => statManager.AddStat(EStat.PlaytimeSeconds, 5)),
        new(5, _log, DataManager.Save),
        new(1, _log, new SaveWarnings(DataController, DataManager.DataDirectoryPath).Tick),
        new(6, _log, RequestGameConfig) { NextRunTime = 1 },
        new(20, _log, inboxManager.AskAgain, economyManager.RetryPendingPurchases),
        new(0, _log, DrawDebugLabels),
    ];

    internal void Tick()
    {
        if (!IsInitialized)
            return;
        foreach (PeriodicTask work in _periodicTasks)
            work.Tick();
    }

    void LateTick()
    {
        if (gameMode is { IsRunning: true })
            gameMode.LateTick();
    }

    /// <summary>Nobody calls it: the first mode that follows the physics has to be called from here in each step.</summary>
    internal void FixedTick()
    {
        if (IsInitialized && gameMode is { IsRunning: true })
            gameMode.FixedTick();
    }

    static void TickMode()
    {
        if (gameMode is { IsRunning: true })
            gameMode.Tick();
    }

    static void DrawDebugLabels()
    {
        if (config.TargetFpsInEditor is { Enabled: true, Value: var rate })
            MDraw.TextGUI($"TargetEditorFps={rate} is enabled in Resources/SO_App", App.Size * new Vector2(0.5f, 0.93f), Color.Parse("#FF0000CC"), App.Size.Y * 0.05f, drawBackground: true);
        if (config.isDevMode)
            MDraw.TextGUI(VersionLabel, App.Size * new Vector2(0.94f, 0.03f), Color.White.Faded(0.25f), App.Size.Y * 0.04f, drawBackground: false);
    }

    void OnGamePause(bool pause)
    {
        if (pause)
            SaveIfLoaded();
        network.OnGamePause(pause);
        OnGamePauseEvent?.Invoke(pause);
    }

    void OnAppQuit()
    {
        if (isDisposing)
            return;
        isDisposing = true;
        Dispose().Forget();
        SaveIfLoaded();   // also what he still gets at the end of a level
    }

    /// <summary>On the disk first: whoever turns his computer off may leave no time for more. A level stands still, or this computer would know of a last fall that the others don't.</summary>
    static async Task SaveBeforeQuit()
    {
        if (!IsInitialized)
            return;
        Clock.Pause(Inst);
        if (GameSystem.IsMinigame && !GameSystem.inst.HasEnded)
            Inst.minigameManager.OnMinigameBrokenOff();
        SaveIfLoaded();
        ResetVideoReplay();   // no dialog asks any more where his video shall be
        await Network.ApiClient!.PushSaveBeforeQuit();
    }

    /// <summary>Data that is only half loaded would bury the good file.</summary>
    static void SaveIfLoaded()
    {
        if (!IsInitialized)
            return;
        DataManager.Save();
        Inst.skinManager.OneSecondTick();   // writes the pictures of outfits that he has just changed
    }

    async Task Dispose()
    {
        network.Dispose();   // first, since a scene needs frames for its end, and no more will come
        if (gameMode != null)
            await gameMode.Stop();
    }

    /// <summary>Again and again until the server answers, but only in the menu: elsewhere its dialog would cover what he is doing.</summary>
    void RequestGameConfig()
    {
        if (_serverGameConfig == null && InternetChecker.Inst.IsConnected.Value && IsMenu)
            FetchGameConfig().Forget();
    }

    async Task FetchGameConfig()
    {
        Result<MainGameConfig> answer = await Backend!.GetConfig<MainGameConfig>("main");
        if (!answer.Success || !IsMenu)
            return;
        _serverGameConfig = answer.Value!;
        if (NewVersionDialog.CreateIfOutdated(_serverGameConfig, Version) is { } dialog)
            screenManager.Create(dialog);
    }
}

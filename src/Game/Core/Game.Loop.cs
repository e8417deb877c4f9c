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
    static MainGameConfig? _serverGameConfig;   // null until the server sends it

    PeriodicTask[] _periodicTasks = [];
    bool isDisposing;

    /// <summary>Raised with true when the window is minimised, and with false when it is restored.</summary>
    public event Action<bool>? OnGamePauseEvent;

    protected override void OnFrame() => Tick();

    protected override void OnLateFrame() => LateTick();

    protected override void OnPause(bool isMinimised) => OnGamePause(isMinimised);

    protected override void OnQuit() => OnAppQuit();

    void CreatePeriodicTasks() => _periodicTasks =
    [
        new(0, _log, TickGameMode, campaignManager.Tick, mInput.Tick, screenManager.Tick, ScreenshotUtil.Tick, graphics.Tick,
            adManager.Tick, storeManager.Tick, network.Tick, DataManager.Tick, static () => _deepLinkHandler?.Tick(), androidIntentHandler.Tick),
        new(1, _log, streamingAssetsHelper.SlowTick, MapManager.OneSecondTick, skinManager.OneSecondTick),
        new(5, _log, () => statManager.AddStat(EStat.PlaytimeSeconds, 5)),
        new(5, _log, DataManager.Save),
        new(1, _log, new SaveWarnings(DataController, DataManager.DataDirectoryPath).Tick),
        new(6, _log, RequestGameConfig) { NextRunTime = 1 },
        new(20, _log, inboxManager.Poll, economyManager.RetryPendingPurchases),
        new(0, _log, DrawDebugLabels),
    ];

    internal void Tick()
    {
        if (!IsInitialized)
            return;
        foreach (PeriodicTask task in _periodicTasks)
            task.Tick();
    }

    void LateTick()
    {
        if (gameMode is { IsRunning: true })
            gameMode.LateTick();
    }

    /// <summary>Not called yet because no game mode overrides <see cref="Modes.GameMode.FixedTick"/>. Once one does, call this in every physics step.</summary>
    internal void FixedTick()
    {
        if (IsInitialized && gameMode is { IsRunning: true })
            gameMode.FixedTick();
    }

    static void TickGameMode()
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
        SaveIfLoaded();   // after the level has ended, so that its rewards are saved
    }

    /// <summary>Saves the game to disk first, then to the server, because a computer that is shutting down may not leave time for both. Pauses the game so that nothing changes in between.</summary>
    static async Task SaveBeforeQuit()
    {
        if (!IsInitialized)
            return;
        Clock.Pause(Inst);
        if (GameSystem.IsMinigame && !GameSystem.inst.HasEnded)
            Inst.minigameManager.OnMinigameAborted();
        SaveIfLoaded();
        ResetVideoReplay();   // discard the replay: it's too late to ask the player where to save it
        await Network.ApiClient!.PushSaveBeforeQuit();
    }

    /// <summary>Saves everything, but only once startup has finished. Otherwise, incomplete data could overwrite a good save.</summary>
    static void SaveIfLoaded()
    {
        if (!IsInitialized)
            return;
        DataManager.Save();
        Inst.skinManager.OneSecondTick();   // saves the images of recently changed outfits
    }

    async Task Dispose()
    {
        network.Dispose();   // must come first: gameMode.Stop() waits for frames that will never come, so nothing after it would run
        if (gameMode != null)
            await gameMode.Stop();
    }

    /// <summary>Keeps requesting the server's configuration until it arrives. Only runs in the menu, because the configuration can trigger a dialog that asks the player to update.</summary>
    void RequestGameConfig()
    {
        if (_serverGameConfig == null && InternetChecker.Inst.IsConnected.Value && IsMenu)
            FetchGameConfig().Forget();
    }

    async Task FetchGameConfig()
    {
        Result<MainGameConfig> response = await Backend!.GetConfig<MainGameConfig>("main");
        if (!response.Success || !IsMenu)
            return;
        _serverGameConfig = response.Value!;
        if (NewVersionDialog.CreateIfOutdated(_serverGameConfig, Version) is { } dialog)
            screenManager.Create(dialog);
    }
}

using Korvo.Stats;
using Mirevale.Core.Startup;
using Mirevale.DevTools;
using Mirevale.Gameplay;

namespace Mirevale.Core;

public partial class Game
{
    static readonly string VersionLabel = $"Dev {Version}";

    /// <summary>Once the backend has sent it, it is valid for the whole run of the program.</summary>
    static MainGameConfig? _serverGameConfig;

    RepeatedWork[] _everyFrame = [];
    RepeatedWork[] _everySecond = [];
    RepeatedWork[] _everyFiveSeconds = [];
    RepeatedWork[] _save = [];

    /// <summary>Real seconds after which the work has its next turn.</summary>
    double _oneSecondTimer, _fiveSecondTimer, _saveGameTimer, _fetchServerGameConfigTimer = 1;

    bool isDisposing;

    /// <summary>True when the window is minimised, false when it is back.</summary>
    public event Action<bool>? OnGamePauseEvent;

    protected override void OnFrame() => Tick();

    protected override void OnLateFrame() => LateTick();

    protected override void OnPause(bool minimised) => OnGamePause(minimised);

    protected override void OnQuit() => OnAppQuit();

    void PrepareLoop()
    {
        _everyFrame = Repeat(
            TickMode, campaignManager.Tick, mInput.Tick, overlayUI.Tick, screenManager.Tick, graphics.Tick,
            fx.Tick, adManager.Tick, storeManager.Tick, monetization.Tick, network.Tick, DataManager.Tick);
        _everySecond = Repeat(
            monetization.OneSecondTick, dailyManager.OneSecondTick, streamingAssetsHelper.SlowTick,
            MapManager.OneSecondTick, skinManager.OneSecondTick);
        _everyFiveSeconds = Repeat(() => statManager.AddStat(new BasicStat(EStat.PlaytimeSeconds, 5)));
        _save = Repeat(DataManager.Save);

        RepeatedWork[] Repeat(params Action[] works) => [.. works.Select(work => new RepeatedWork(work, _log))];
    }

    internal void Tick()
    {
        if (!IsInitialized)
            return;
        Do(_everyFrame);
        if (IsDue(ref _oneSecondTimer, 1))
            Do(_everySecond);
        if (IsDue(ref _fiveSecondTimer, 5))
            Do(_everyFiveSeconds);
        if (IsDue(ref _saveGameTimer, 5))
            Do(_save);
        if (IsDue(ref _fetchServerGameConfigTimer, 6) && _serverGameConfig == null && !GameSystem.IsTutorial)
            FetchGameConfig().Forget();
        DrawLabels();
    }

    static void DrawLabels()
    {
        if (config.TargetFpsInEditor is { Enabled: true, Value: var rate })
            MDraw.TextGUI($"TargetEditorFps={rate} is enabled in Resources/SO_App", App.Size * new Vector2(0.5f, 0.93f), Color.Parse("#FF0000CC"), App.Size.Y * 0.05f, drawBackground: true);
        if (config.isDevMode)
            MDraw.TextGUI(VersionLabel, App.Size * new Vector2(0.94f, 0.03f), Color.White.Faded(0.25f), App.Size.Y * 0.04f, drawBackground: false);
    }

    void LateTick()
    {
        if (gameMode is { IsRunning: true })
            gameMode.LateTick();
    }

    /// <summary>For a mode that wants to follow the physics; none does yet.</summary>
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

    static void Do(RepeatedWork[] works)
    {
        foreach (RepeatedWork work in works)
            work.Do();
    }

    /// <summary>Turns that were missed are not made up for.</summary>
    static bool IsDue(ref double timer, double interval)
    {
        if (Clock.RealNow <= timer)
            return false;
        timer = Clock.RealNow + interval;
        return true;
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
        SaveIfLoaded();
        Dispose().Forget();
    }

    /// <summary>Data that is only half loaded would bury the good file.</summary>
    static void SaveIfLoaded()
    {
        if (IsInitialized)
            DataManager.Save();
    }

    async Task Dispose()
    {
        if (gameMode != null)
            await gameMode.Stop();
        await network.Dispose();
    }

    /// <summary>Asked again until it succeeds.</summary>
    async Task FetchGameConfig()
    {
        Result<MainGameConfig> answer = await Backend!.GetConfig<MainGameConfig>("main");
        if (!answer.Success)
            return;
        _serverGameConfig = answer.Value!;
        if (NewVersionDialog.For(_serverGameConfig, Version) is { } dialog)
            screenManager.Create(dialog);
    }
}

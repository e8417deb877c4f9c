using Mirevale.Core.Modes;
using Mirevale.Core.Profiling;
using Mirevale.Editor;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cutscenes;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Maps;
using Mirevale.Menus.Store;
using Mirevale.Services.Analytics;

namespace Mirevale.Core;

public partial class Game
{
    internal const string MenuScene = "Menu", TutorialScene = "Tutorial_New", EmptyScene = "Empty", MapScene = "MapPlay", EditorScene = "MapEditor";

    /// <summary>What the loading screen shows when a scene stands and its mode begins.</summary>
    internal const float SceneProgress = 0.9f;

    const string NoGameModeError = "GameMode not found!";

    /// <summary>The last one asked for, until it is there.</summary>
    static string? _requestedScene;

    static bool _isStartingMode;

    internal static bool IsChangingScene => _requestedScene != null;

    /// <summary>Ends when the scene is there; its mode may still be starting. A change that is running is finished first, and only the last wish follows it.</summary>
    public static async Task LoadScene(string sceneName)
    {
        bool isBusy = IsChangingScene;
        _requestedScene = sceneName;
        if (isBusy)
        {
            await After.True(() => !IsChangingScene);
            return;
        }
        do
        {
            sceneName = _requestedScene;
            try
            {
                await Inst.ChangeScene(sceneName);
            }
            catch (Exception e)
            {
                Inst.HandleSceneFailure(sceneName, e);
            }
        }
        while (sceneName != _requestedScene);
        _requestedScene = null;
    }

    public static Task LoadLevel(string sceneName)
    {
        GameSystem.mapLoadArgs = null;
        return LoadScene(sceneName);
    }

    /// <summary>The level reads the map itself.</summary>
    public static Task LoadAndPlayCustomMap(MapLoadArgs args)
    {
        Analytics.LogEventFromParameters("MapEditor_CustomMapStart", new StatisticsParam("MapEditor_MapIsImported", args.IsImported));
        ResetVideoReplay();
        GameSystem.mapLoadArgs = args;
        return LoadScene(MapScene);
    }

    public static Task LoadMapEditor(MapEditorLoadArgs args)
    {
        ResetVideoReplay();
        MapEditor.MapToLoadArgs = args;
        return LoadScene(EditorScene);
    }

    public static Task LoadMenu()
    {
        if (IsMenu && !IsChangingScene)
            return Task.CompletedTask;
        ResetVideoReplay();
        GameSystem.mapLoadArgs = null;
        return LoadScene(MenuScene);
    }

    public static Task ReloadScene()
    {
        if (IsChangingScene || _isStartingMode)
            return Task.CompletedTask;
        ResetVideoReplay();
        return LoadScene(CurrentSceneName);
    }

    public async Task UnloadScene(string sceneName)
    {
        _log.Info($"UnloadScene {sceneName}");
        await Scenes.Unload(sceneName);
    }

    async Task ChangeScene(string sceneName)
    {
        if (_isStartingMode)
            await After.True(() => !_isStartingMode);
        LoadProfiler.Clear();
        LoadProfiler.Mark("LoadScene start");
        screenManager.HideAll();
        await LoadingScreen.Inst.Show(true);
        ShowProgress(0.2f);
        await LeaveScene();
        LoadProfiler.Mark("LoadScene unload");
        ShowProgress(0.5f);
        ResetVideoReplay();
        AnnounceSceneChange();

        Task<Scene?> load = Scenes.Load(sceneName);
        Assets.ReleaseBetweenScenes();
        LoadProfiler.Mark("LoadScene UnloadUnused");
        Scene? scene = await load;
        ShowProgress(SceneProgress);
        Scenes.Active = scene ?? throw new FileNotFoundException($"There is no scene '{sceneName}'.");
        adManager.ShowInterstitialWithTimer().Forget();
    }

    internal static void ShowProgress(float progress) => LoadingScreen.Inst.Set(progress, MFormat.Localize("Overlay.Loading"));

    /// <summary>A mode unloads its own scene. One that has no mode, or whose mode fails, must go too, and none leaves time slowed or stopped, or a call that is still to come.</summary>
    async Task LeaveScene()
    {
        try
        {
            if (gameMode != null)
                await gameMode.Stop();
        }
        catch (Exception e)
        {
            _log.Error(e);
        }
        gameMode = null;
        if (CurrentSceneName != EmptyScene)
            await UnloadScene(CurrentSceneName);
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst?.Enable(false);   // until a scene brings another one: its clouds would drift behind the menu's sky
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();
        TimedTaskManager.InstanceIfExist?.Stop();
        Clock.Reset();
    }

    void OnActiveSceneChanged(Scene previous, Scene next)
    {
        _log.Info($"OnActiveSceneChanged '{previous}' -> '{next}'");
        if (next.Name != EmptyScene)
            LoadGameModeAsync().Forget();
    }

    async Task LoadGameModeAsync()
    {
        _isStartingMode = true;
        string sceneName = CurrentSceneName;
        try
        {
            gameMode = Scenes.First<GameMode>();
            LoadProfiler.Mark("Find GameMode");
            if (gameMode == null)
            {
                _log.Error(NoGameModeError);
                HandleSceneFailure(sceneName, NoGameModeError);
                return;
            }
            await gameMode.Start();
            LoadProfiler.Mark("gameMode.Init");
            if (!Clock.IsPaused)
                await After.Step;
            await After.FrameEnd;
            Assets.ReleaseBetweenScenes();   // loading leaves much behind, and nothing moves yet
            LoadProfiler.Mark("Loading released");
            if (IsChangingScene)
                return;
            await LoadingScreen.Inst.Show(false);
            gameMode.OnShown();
        }
        catch (OperationCanceledException) when (IsChangingScene || isDisposing)
        {
        }
        catch (Exception e)
        {
            HandleSceneFailure(sceneName, e);
        }
        finally
        {
            _isStartingMode = false;
        }
    }

    /// <summary>Starts the scene's mode without waiting for it or touching the loading screen, and sends whoever hasn't finished the tutorial there.</summary>
    public void FindAndInitGameMode()
    {
        gameMode = Scenes.First<GameMode>();
        if (gameMode == null)
        {
            _log.Error(NoGameModeError);
            return;
        }
        gameMode.Start().Forget();
        LoadProfiler.Mark("gameMode.Init");
        bool shouldOfferTutorial = !config.IsDevModeOrEditor || config.ForceTutorialDev;
        if (shouldOfferTutorial && !Data.Gameplay.IsTutorialCompleted && !CurrentSceneName.Contains("Tutorial"))
            LoadScene(TutorialScene).Forget();
    }

    void HandleSceneFailure(string sceneName, Exception failure)
    {
        _log.Error($"Game Exception:\n{failure}");
        HandleSceneFailure(sceneName, failure.Message);
    }

    /// <summary>The menu is the way out of every other scene. Without the menu there is none.</summary>
    static void HandleSceneFailure(string sceneName, string error)
    {
        if (sceneName == MenuScene)
        {
            LoadingScreen.ShowFailure(error);
            return;
        }
        LoadMenu().Forget();
        MessageScreen.Error(RichText.Escape(error));
    }

    /// <summary>A store that isn't ready has told the player so itself.</summary>
    public async Task TryOpenStore(StoreScreenData data)
    {
        if (!await storeManager.ReadyToOpen())
            return;
        screenManager.Create(data);
        data.OnReadyAndOpening?.Invoke();
    }

    static void ResetVideoReplay() => Inst.VideoReplayManager?.Reset();

    /// <summary>Starts the level of the scene that has just been loaded.</summary>
    public static async Task LaunchGameInCurrentSceneAsync()
    {
        LoadProfiler.Mark("LaunchGame begin");
        var level = Scenes.First<GameSystem>()!;
        level.levelController = Scenes.First<LevelController>()!;
        LoadProfiler.Mark("LaunchGame find");
        await level.Initialize();
        LoadProfiler.Mark("LaunchGame init");
        if (CameraFollow.hasInstanceSafe)
        {
            CameraFollow.inst!.RandomizeParalax();
            CameraFollow.inst.StopTempFollow();
        }
        LoadProfiler.Mark("LaunchGame camera");
        OpeningCutscene? opening = OpeningCutscene.FindUnseen();
        level.StartGame();
        LoadProfiler.Mark("LaunchGame game");
        opening?.StartCutscene();
        LoadProfiler.Mark("LaunchGame end");
    }
}

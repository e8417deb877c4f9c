using Mirevale.Core.Modes;
using Mirevale.Core.Profiling;
using Mirevale.Editor;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Cutscenes;
using Mirevale.Maps;
using Mirevale.Menus.Store;
using Mirevale.Services.Analytics;

namespace Mirevale.Core;

public partial class Game
{
    internal const string MenuScene = "Menu", TutorialScene = "Tutorial_New", EmptyScene = "Empty", MapScene = "MapPlay", EditorScene = "MapEditor";
    internal const float SceneLoadedProgress = 0.9f;   // loading bar progress while the game mode starts

    const string NoGameModeError = "GameMode not found!";

    static string? _requestedScene;   // the scene requested last; null once it has loaded

    static bool _isStartingMode;

    internal static bool IsChangingScene => _requestedScene != null;

    /// <summary>Loads a scene without waiting for its game mode to start. If another scene is still loading, only the latest request counts.</summary>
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

    /// <summary>Loads the scene for player-made maps. <see cref="GameSystem"/> then loads the map given by <paramref name="args"/>.</summary>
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
        ShowLoadingProgress(0.2f);
        await LeaveScene();
        LoadProfiler.Mark("LoadScene unload");
        ShowLoadingProgress(0.5f);
        ResetVideoReplay();
        AnnounceSceneChange();

        Task<Scene?> loadTask = Scenes.Load(sceneName);
        Assets.ReleaseBetweenScenes();
        LoadProfiler.Mark("LoadScene UnloadUnused");
        Scene? scene = await loadTask;
        ShowLoadingProgress(SceneLoadedProgress);
        Scenes.Active = scene ?? throw new FileNotFoundException($"There is no scene '{sceneName}'.");
        adManager.ShowInterstitialWithTimer().Forget();
    }

    internal static void ShowLoadingProgress(float progress) => LoadingScreen.Inst.Set(progress, MFormat.Localize("Overlay.Loading"));

    /// <summary>Stops the game mode and unloads its scene. Ends slow motion, pauses and delayed calls.</summary>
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
            CameraFollow.inst?.Enable(false);   // otherwise the clouds around the camera would drift across the menu's sky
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
            Assets.ReleaseBetweenScenes();   // free the memory used for loading while nothing is moving yet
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

    /// <summary>Starts the scene's game mode without waiting for it to load. Players who haven't finished the tutorial are sent there instead.</summary>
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

    /// <summary>Returns to the menu and shows the error there. If the menu itself fails, the game can't continue.</summary>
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

    /// <summary>Opens the store if it is ready. Otherwise, the player has already been told why it isn't.</summary>
    public async Task TryOpenStore(StoreScreenData data)
    {
        if (!await storeManager.ReadyToOpen())
            return;
        screenManager.Create(data);
        data.OnReadyAndOpening?.Invoke();
    }

    static void ResetVideoReplay() => Inst.VideoReplayManager?.Reset();

    /// <summary>Starts the level in the scene that has just loaded.</summary>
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
        OpeningCutscene? cutscene = OpeningCutscene.FindUnseen();
        level.StartGame();
        LoadProfiler.Mark("LaunchGame game");
        cutscene?.StartCutscene();
        LoadProfiler.Mark("LaunchGame end");
    }
}

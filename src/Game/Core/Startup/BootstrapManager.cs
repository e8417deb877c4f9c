using System.Diagnostics;
using System.Globalization;
using Mirevale.Core.Profiling;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.EngineDemo;
using Mirevale.Hud.Tutorial;

namespace Mirevale.Core.Startup;

/// <summary>Starts the game and loads its first scene.</summary>
public static class BootstrapManager
{
    internal const string LanguageKey = "Language";   // Prefs key; the loading screen needs the language before the save is loaded

    public static bool ProfileStartup;   // logs how long each step takes

    /// <summary>Starts the game in the current scene if it is playable. Otherwise, loads another scene first, usually the menu.</summary>
    public static async Task OnBeforeSceneLoad()
    {
        string startScene = Scenes.Active.Name;
        if (startScene == EngineDemoScene.Name)
            return;
        try
        {
            Game game = await Start(startScene);
            if (game.Exists())   // false if the window was closed in the meantime
                await game.Init();
        }
        catch (Exception e)
        {
            EngineLog.Error($"{e}");
            LoadingScreen.ShowFailure(e.Message);
        }
    }

    public static void DestroyAllObjectsEverywhere()
    {
        foreach (Scene scene in Scenes.Loaded.Append(Scenes.Persistent))
            foreach (SceneObject root in scene.Roots)
                root.Destroy();
    }

    /// <summary>Loads the save on a worker thread while the main thread loads the content and the first scene.</summary>
    static async Task<Game> Start(string startScene)
    {
        LoadProfiler.Mark("Bootstrap start");
        ChooseConfig();
        LogManager.InitConfig();
        if (Game.isEditor)
            Create<Korvo.Console>("Debug/Console").Object.MakePersistent();
        InitLocalization();
        ShowLoadingScreen();
        PreLoadContent();
        var dataConfig = DataManagerConfig.LoadPackaged(Game.contentManager, Game.config.EncryptSave);
        LoadProfiler.Mark("DataManager config");
        Task loadDataTask = Worker.Run(() => LoadData(dataConfig));
        LoadProfiler.Mark("DataManager task created");
        await After.FrameEnd;
        LoadProfiler.Mark("1 frame!");

        LoadContent();
        Game game = CreateGame();
        Task<Scene> scene = LoadFirstScene(startScene, loadDataTask);
        LoadProfiler.Mark("Before wait scene/game");
        EngineLog.Info("Wait to finish");
        await Task.WhenAll(scene, loadDataTask);
        LoadProfiler.Mark("Wait scene/game end");
        Game.DataManager.AfterDeserialize();
        LoadProfiler.Mark("Data AfterDeserialize");
        Scenes.Active = scene.Result;
        return game;
    }

    static void ChooseConfig()
    {
        string id = Game.GameConfigId;
        LoadProfiler.Mark("Bootstrap resources");
        Game.config = Assets.Has<GameConfig>($"_GameConfigs/{id}")
            ? Load<GameConfig>($"_GameConfigs/{id}")
            : throw new FileNotFoundException($"GameConfig with id '{id}' is not found!");
        LoadProfiler.Mark("GameConfig load");
    }

    static void InitLocalization()
    {
        var localization = Load<GoogleSheetsLocalization>("Localization/GoogleSheetsLocalization");
        LoadProfiler.Mark("LocManager Resources");
        localization.Init();
        localization.SetLanguage(Prefs.Text(LanguageKey, localization.DetermineLanguage()));
        localization.OnLanguageChanged.Add(() => Prefs.Set(LanguageKey, localization.GetLanguage()));
        Game.Localization = localization;
        LoadProfiler.Mark("Loc end");
    }

    static void ShowLoadingScreen()
    {
        LoadingScreen.Inst = Create<LoadingScreen>("Management/LoadingScreen");
        Create<AudioListenerManager>("Prefabs/Misc/AudioListenerManager");
        LoadingScreen.Inst.Show(true);
        LoadingScreen.Inst.Set(0.1f, MFormat.Localize("LoadingConfig"));
        LoadProfiler.Mark("LoadingScreen show");
    }

    /// <summary>Loads the content required to read the save.</summary>
    static void PreLoadContent()
    {
        Game.assemblyUtils = new AssemblyUtils();
        Game.contentManager = Load<ContentManager>("Content/ContentManager");
        LoadProfiler.Mark("Content resouces");
        Game.contentManager.Init();
        LoadProfiler.Mark("Content init");
        Game.contentManager.PreLoad();
        LoadProfiler.Mark("Content preloaded");
    }

    static void LoadContent()
    {
        SectionProfiler.Begin("Content all");
        Game.contentManager.Load();
        SectionProfiler.End("Content all");
        LoadProfiler.Mark("Content load all");
    }

    /// <summary>Loads the save. Runs on a worker thread, so the main thread must not use the save until this method has finished.</summary>
    static void LoadData(DataManagerConfig config)
    {
        LoadProfiler.Mark("DataManager thread", getMemory: false);
        var watch = Stopwatch.StartNew();
        EngineLog.Info("DataManager start!");
        SaveFolder.FinishReplacement();
        _ = Files.Delete(Files.Temp);   // left over from the previous run; ignore failures, because another program may still be using a file
        Game.DataManager = new DataManager(config);
        LoadProfiler.Mark("DataManager construct", getMemory: false);
        Game.DataManager.Init();
        LoadProfiler.Mark("DataManager init", getMemory: false);
        Game.DataManager.Load();
        LoadProfiler.Mark("DataManager Load", getMemory: false);
        Game.DataController = Game.DataManager.GetController<DataContainerController_Game>()!;
        Game.TempDataController = Game.DataManager.GetController<DataContainerController_Temp>()!;
        LoadProfiler.Mark("DataManager end", getMemory: false);
        EngineLog.Info(string.Create(CultureInfo.InvariantCulture, $"DataManager took {watch.Elapsed.TotalMilliseconds:F2}"));
    }

    static Game CreateGame()
    {
        var game = Create<Game>("GameManager");
        EngineLog.Info($"SPAWN GAME! {game.Object.Name}");
        game.Object.MakePersistent();
        LoadProfiler.Mark("gamePrefabTask");
        return game;
    }

    static async Task<Scene> LoadFirstScene(string startScene, Task loadDataTask)
    {
        EngineLog.Info($"currentScene {startScene}");
        string firstScene = await NeedsTutorial(loadDataTask) ? Game.TutorialScene : ChooseFirstScene(startScene);
        if (startScene != firstScene)
            await Scenes.Unload(startScene);
        return Scenes.Loaded.FirstOrDefault(scene => scene.Name == firstScene)
            ?? await Scenes.Load(firstScene)
            ?? throw new FileNotFoundException($"There is no scene '{firstScene}'.");
    }

    /// <summary>Returns whether the player still needs the tutorial. Players who have beaten a level don't, even if the preferences no longer say they completed it.</summary>
    static async Task<bool> NeedsTutorial(Task loadDataTask)
    {
        if (Prefs.Int(Game.TutorialCompletedKey) != 0 || File.Exists(Path.Combine(Files.Data, "data.txt")) || Game.config.IsDevModeOrEditor && !Game.config.ForceTutorialDev)
            return false;
        await loadDataTask;
        if (!Game.Data.Gameplay.Levels.Exists(static level => level.Wins > 0))
            return true;
        TutorialSystem.SetTutorialCompleted();
        return false;
    }

    /// <summary>Returns the menu, unless the game was started in a level or the figure editor. Developers can start in any scene.</summary>
    static string ChooseFirstScene(string startScene)
    {
        bool isLevel = Game.contentManager.LevelInfos.Exists(level => level.Id == startScene);
        bool isPlayable = isLevel || startScene == "StickEditor" || Game.isEditor && startScene != Game.EmptyScene;
        return isPlayable ? startScene : Game.MenuScene;
    }

    static T Load<T>(string path) where T : class => Assets.Get<T>(path) ?? throw new FileNotFoundException(path);

    static T Create<T>(string path) where T : Component => Load<Template>(path).Create<T>();
}

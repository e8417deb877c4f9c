using Mirevale.Data.Content;
using Mirevale.DevTools;
using Mirevale.Meeting;
using Mirevale.Ui.Audio;

namespace Mirevale.Core.Startup;

/// <summary>Brings the game from nothing to its first scene.</summary>
public static class BootstrapManager
{
    /// <summary>Prints how long each step took.</summary>
    public static bool ProfileStartup;

    /// <summary>The scene that is active now is the start scene: the game may begin in it or leave it.</summary>
    public static async Task OnBeforeSceneLoad()
    {
        string startScene = Scenes.Active.Name;
        if (startScene == MeetingScene.Name)
            return;
        LoadProfiler.Mark("Bootstrap start");
        ChooseConfig();
        LogManager.InitConfig();
        if (Game.isEditor)
            Create<Korvo.Console>("Debug/Console").Object.Keep();
        InitLocalization();
        ShowLoadingScreen();
        PreLoadContent();
        await After.FrameEnd;
        LoadProfiler.Mark("1 frame!");

        SectionProfiler.Begin("Content all");
        Game.contentManager.Load();
        SectionProfiler.End("Content all");
        LoadProfiler.Mark("Content load all");
        var game = Create<Game>("GameManager");
        game.Object.Keep();
        LoadProfiler.Mark("gamePrefabTask");
        Scenes.Active = await LoadFirstScene(startScene);
        await game.Init();
    }

    static void ChooseConfig()
    {
        string id = Game.isEditor ? "dev" : Load<BootstrapConfig>(BootstrapConfig.ResourcesPath).GameConfigId;
        LoadProfiler.Mark("Bootstrap resources");
        Game.config = Assets.Has<GameConfig>($"_GameConfigs/{id}")
            ? Load<GameConfig>($"_GameConfigs/{id}")
            : throw new FileNotFoundException($"GameConfig with id '{id}' is not found!");
        Game.GameConfigId = Game.config.Id;
        LoadProfiler.Mark("GameConfig load");
    }

    static void InitLocalization()
    {
        var localization = Load<GoogleSheetsLocalization>("Localization/GoogleSheetsLocalization");
        LoadProfiler.Mark("LocManager Resources");
        localization.Init();
        localization.SetLanguage(localization.DetermineLanguage());
        Game.Localization = localization;
        LoadProfiler.Mark("Loc end");
    }

    static void ShowLoadingScreen()
    {
        LoadingScreen.Inst = Create<LoadingScreen>("Management/LoadingScreen");
        Create<AudioListenerManager>("Prefabs/Misc/AudioListenerManager");
        LoadingScreen.Inst.Show(true);
        LoadingScreen.Inst.Set(0.1f, "Loading config...");
        LoadProfiler.Mark("LoadingScreen show");
    }

    static void PreLoadContent()
    {
        Game.contentManager = Load<ContentManager>("Content/ContentManager");
        LoadProfiler.Mark("Content resouces");
        Game.contentManager.Init();
        LoadProfiler.Mark("Content init");
        Game.contentManager.PreLoad();
        LoadProfiler.Mark("Content preloaded");
    }

    static async Task<Scene> LoadFirstScene(string startScene)
    {
        EngineLog.Info($"currentScene {startScene}");
        string firstScene = ChooseFirstScene(startScene);
        if (startScene != firstScene)
            await Scenes.Unload(startScene);
        return Scenes.Loaded.FirstOrDefault(scene => scene.Name == firstScene)
            ?? await Scenes.Load(firstScene)
            ?? throw new FileNotFoundException($"There is no scene '{firstScene}'.");
    }

    /// <summary>A level that was started directly is played directly, and for developers any scene; but new players begin with the tutorial.</summary>
    internal static string ChooseFirstScene(string startScene)
    {
        bool isNewPlayer = Prefs.Int(Game.TutorialCompletedKey) == 0 && !File.Exists(Path.Combine(Files.Data, "data.txt"));
        if (isNewPlayer && (!Game.config.IsDevModeOrEditor || Game.config.ForceTutorialDev))
            return "Tutorial_New";
        bool isPlayable = startScene == "StickEditor" || App.Developer && startScene != Game.EmptyScene || Game.contentManager.LevelInfos.Exists(level => level.Id == startScene);
        return isPlayable ? startScene : "Menu";
    }

    static T Load<T>(string path) where T : class => Assets.Get<T>(path) ?? throw new FileNotFoundException(path);

    static T Create<T>(string path) where T : Component => Load<Template>(path).Create<T>();
}

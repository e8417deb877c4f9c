using Mirevale.Data.AssetRefs;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Tricks;
using Mirevale.Gameplay.Worlds;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;
using Mirevale.Maps;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Gameplay;

/// <summary>Runs the current level, from loading to the end screen. Updates after the control screens have read the input.</summary>
[Order(1)]
public partial class GameSystem : Component, IStickLevel
{
    /// <summary>The current level's instance. Between levels, this is still the previous level's instance, which has already been destroyed.</summary>
    public static GameSystem inst;

    /// <summary>The player-made map to load, or null for a built-in level.</summary>
    public static MapLoadArgs? mapLoadArgs;

    public CheatsController Cheats;
    public LevelController levelController;

    static readonly SO_LevelType DefaultRules = new();

    readonly EngineLogger _log = new("GameSystem");
    readonly List<GameFlag> _flags = [];
    readonly List<SEnemy> _enemies = [];
    readonly List<SAlly> _allies = [];
    readonly List<ObjectiveTrigger> _objectiveTriggers = [];
    bool _isInitialized;
    double _levelEnterTime;
    double? _gameStartRealtime;   // null until the player starts

    public MReactiveProperty<GameState> StateProperty { get; } = new(GameState.BeforeGameplay);
    public GameState State => StateProperty.Value;
    public bool IsPlaying => State == GameState.Gameplay;
    public GameResult Result { get; private set; }
    public IReadOnlyList<GameFlag> Flags => _flags;
    public IReadOnlyList<SAlly> Allies => _allies;
    public LevelInfo CurrentLevelInfo { get; private set; }

    /// <summary>How many times the player can still return to the checkpoint.</summary>
    public MReactiveProperty<int> Lifes { get; } = new(0);

    /// <summary>The time left to beat the level, in seconds (real time).</summary>
    public float Timer { get; private set; }

    /// <summary>The rules for the current level's type, or the defaults outside of levels.</summary>
    public static SO_LevelType Rules => inst.Exists() ? inst.LevelTypeInfo : DefaultRules;

    public static bool IsCampaign => IsOfType(LevelType.CampaignLevel);
    public static bool IsCustomMap => IsOfType(LevelType.CustomMap);
    public static bool IsTutorial => IsOfType(LevelType.tutorial);
    public static bool IsMinigame => IsOfType(LevelType.Minigame);
    public static bool IsRestartable => inst.Exists() && inst.LevelTypeInfo.CanRestart;
    public static bool IsMainLevel => inst.Exists() && inst.LevelTypeInfo.CountsAsProgress;

    /// <summary>The time since the level was set up, in seconds (real time).</summary>
    public static double CurrentPlaytime => Clock.RealNow - inst._levelEnterTime;

    public SO_LevelType LevelTypeInfo => CurrentLevelInfo.TypeInfo;

    public SO_WorldInfo? worldInfo => MAssets.inst.worldsInfo.Find(world => world.WorldType == CurrentLevelInfo.worldType);

    /// <summary>Loads the level's data and finds its objectives.</summary>
    public async Task Initialize()
    {
        inst = this;
        IStickLevel.Current = this;
        LevelController.instance = levelController;
        _lastRestartRealTime = Clock.RealNow;
        CurrentLevelInfo = FindLevelInfo();
        if (mapLoadArgs != null)
            await LoadCustomMap(mapLoadArgs);
        Lifes.Value = CurrentLevelInfo.maxLifes;
        FindObjectives();
        this.Listen<EnemyDeathEvent>(OnEnemyDeath);
        this.Listen<OnPlayerDeathEvent>(OnPlayerDeath);
        _levelEnterTime = Clock.RealNow;
        InitCheats();
        TrickDetectionSystem.Instance.OnGameSystemInitialize();
        _isInitialized = true;
    }

    /// <summary>Puts the player on the first stage and activates allies and enemies.</summary>
    public void StartGame()
    {
        levelController.Initialize(CurrentLevelInfo);
        if (IsMainLevel && Rules.AllowsDistractions && AdManager.Inst.HasAds)
            levelController.SpawnMysteryBox();
        EventManager.instance.TriggerEvent(new GameStartEvent());
        GameplayUI.inst.DrawTimer(CurrentLevelInfo.timeLimit, 0, animate: false);
        foreach (SAlly ally in _allies)
            ally.Init();
        foreach (SEnemy enemy in _enemies)
            enemy.ConfigureEnemy();
        Map?.OnStartGame();
    }

    /// <summary>Begins play when the player sets off from the first stage. Later calls do nothing.</summary>
    public void StartGameplay()
    {
        if (State != GameState.BeforeGameplay)
            return;
        SetState(GameState.Gameplay);
        levelController.propSystem.OnGameStart();
        CameraFollow.inst!.OnStartRunning();
        LevelManager.Inst.GetLevelData(CurrentLevelInfo.Id).Starts++;
        MapRecord?.Attempts += 1;
        Game.GameEvents.OnLevelStart(CurrentLevelInfo.Id);
        _gameStartRealtime = Clock.RealNow;
        Timer = CurrentLevelInfo.timeLimit;
        levelController.DestroyMysteryBox();
        Reachability.ScanLevel();
        CatchUpOnObjectives();
    }

    /// <summary>Registers an enemy spawned during play, which must already be configured. Doesn't raise the number of required kills.</summary>
    public void AddEnemy(SEnemy enemy) => _enemies.Add(enemy);

    public IEnumerable<SEnemy> LivingEnemies => _enemies.Where(static enemy => enemy.Exists() && enemy.controller.condition != SCondition.dead);

    /// <summary>The living enemies the player has to kill.</summary>
    public IEnumerable<SEnemy> RemainingEnemies => LivingEnemies.Where(static enemy => enemy.IsKillToWin);

    public bool IsAnyEnemyAlert() => _enemies.Exists(static enemy => enemy.Exists() && enemy.IsAlert);

    /// <summary>Whether any enemy is attacking the player.</summary>
    public bool IsPlayerUnderFire => _enemies.Exists(static enemy => enemy.Exists() && enemy.weapons is { IsAttacking: true, targetController.IsPlayer: true });

    protected override void OnFrame()
    {
        if (!_isInitialized)
            return;
        levelController.Tick();
        if (State == GameState.Gameplay && CurrentLevelInfo.hasTimeLimit)
            TickTimer();
    }

    /// <summary>Counts down in real time, even during slow motion and pauses. Levels that start in a cannon begin on their own, so their countdown waits for the player's first input.</summary>
    void TickTimer()
    {
        if (Timer == CurrentLevelInfo.timeLimit && SController.PlayerFigure?.CurrentVehicle is CannonVehicle { IsUnused: true })
            return;
        int shownSeconds = (int)Timer;
        Timer = Math.Max(Timer - Clock.RealDelta, 0);
        GameplayUI.inst.DrawTimer(Timer, 1 - Timer / CurrentLevelInfo.timeLimit, animate: (int)Timer < shownSeconds);
        if (Timer > 0)
            return;
        if (LevelTypeInfo.IsAlwaysWon)
            EndGameplay(GameResult.Win, new());
        else
            ShowFailureScreen(GameFailure.OutOfTime, useDelay: false);
    }

    LevelInfo FindLevelInfo()
    {
        string id = Object.Scene!.Name;
        if (Game.contentManager.LevelInfos.Find(level => level.Id == id) is { } levelInfo)
            return levelInfo;
        _log.Error("No level info found");
        return new() { Name = id };
    }

    void SetState(GameState state)
    {
        Game.Inst.VideoReplayManager?.OnGameStateChanged(State, state);
        StateProperty.Value = state;
    }

    static bool IsOfType(LevelType type) => inst.Exists() && inst.CurrentLevelInfo.levelType == type;

    [AtStart]
    internal static void ResetStatics() => (inst, mapLoadArgs) = (null!, null);
}

using Mirevale.Data.Look;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Tricks;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.Worlds;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;
using Mirevale.Maps;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Gameplay;

/// <summary>The running level, from its first picture to its last. Each frame it runs after the control screens have read the input.</summary>
[Order(1)]
public partial class GameSystem : Component, IStickLevel
{
    /// <summary>Between two levels it is the last one, which doesn't exist any more.</summary>
    public static GameSystem inst;

    /// <summary>The player-made map to play, if it is one.</summary>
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

    /// <summary>Null until the player has started.</summary>
    double? _gameStartRealtime;

    public MReactiveProperty<GameState> StateProperty { get; } = new(GameState.BeforeGameplay);
    public GameState State => StateProperty.Value;
    public bool IsPlaying => State == GameState.Gameplay;
    public GameResult Result { get; private set; }
    public IReadOnlyList<GameFlag> Flags => _flags;
    public IReadOnlyList<SAlly> Allies => _allies;
    public LevelInfo CurrentLevelInfo { get; private set; }

    /// <summary>How often the player may still go back to his checkpoint.</summary>
    public MReactiveProperty<int> Lifes { get; } = new(0);

    /// <summary>What is left of the level's time limit, in real seconds.</summary>
    public float Timer { get; private set; }

    /// <summary>Those of the running level's type. They can be asked for where none runs, too.</summary>
    public static SO_LevelType Rules => inst.Exists() ? inst.LevelTypeInfo : DefaultRules;

    public static bool IsCampaign => IsOfType(LevelType.CampaignLevel);
    public static bool IsCustomMap => IsOfType(LevelType.CustomMap);
    public static bool IsTutorial => IsOfType(LevelType.tutorial);
    public static bool IsMinigame => IsOfType(LevelType.Minigame);
    public static bool IsRestartable => inst.Exists() && inst.LevelTypeInfo.CanRestart;
    public static bool IsMainLevel => inst.Exists() && inst.LevelTypeInfo.IsMain;

    /// <summary>In real seconds since the level was set up.</summary>
    public static double CurrentPlaytime => Clock.RealNow - inst._levelEnterTime;

    public SO_LevelType LevelTypeInfo => CurrentLevelInfo.TypeInfo;

    public SO_WorldInfo? worldInfo => MAssets.inst.worldsInfo.Find(world => world.WorldType == CurrentLevelInfo.worldType);

    /// <summary>Reads the level: what it is called, who is in it, and what must be done to win.</summary>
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

    /// <summary>Puts the player on his first stage, and wakes friends and enemies.</summary>
    public void StartGame()
    {
        levelController.Initialize(CurrentLevelInfo);
        if (IsMainLevel && Rules.AllowsDistractions && AdManager.Inst.Offers)
            levelController.SpawnMysteryBox();
        EventManager.instance.TriggerEvent(new GameStartEvent());
        GameplayUI.inst.DrawTimer(CurrentLevelInfo.timeLimit, 0, animate: false);
        foreach (SAlly ally in _allies)
            ally.Init();
        foreach (SEnemy enemy in _enemies)
            enemy.ConfigureEnemy();
        Map?.OnStartGame();
    }

    /// <summary>The player is off. Only the first time counts.</summary>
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

    /// <summary>For an enemy that came during play and is configured already. It adds nothing to the number to be killed.</summary>
    public void AddEnemy(SEnemy enemy) => _enemies.Add(enemy);

    /// <summary>Whom the player still has to beat.</summary>
    public IEnumerable<SEnemy> RemainingEnemies => _enemies.Where(static enemy => enemy.Exists() && enemy.IsKillToWin && enemy.controller.condition != SCondition.dead);

    public bool IsAnyEnemyAlert() => _enemies.Exists(static enemy => enemy.Exists() && enemy.IsAlert);

    /// <summary>An enemy has the player within reach.</summary>
    public bool IsPlayerUnderFire => _enemies.Exists(static enemy => enemy.Exists() && enemy.weapons is { IsAttacking: true, targetController.IsPlayer: true });

    protected override void OnFrame()
    {
        if (!_isInitialized)
            return;
        levelController.Tick();
        if (State == GameState.Gameplay && CurrentLevelInfo.hasTimeLimit)
            TickTimer();
    }

    /// <summary>Neither slow motion nor a pause stops it. But a cannon's stage starts by itself: there his first deed does it.</summary>
    void TickTimer()
    {
        if (Timer == CurrentLevelInfo.timeLimit && SController.Played?.CurrentVehicle is CannonVehicle { IsUntouched: true })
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
        if (Game.contentManager.LevelInfos.Find(level => level.Id == id) is { } found)
            return found;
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
    internal static void Forget() => (inst, mapLoadArgs) = (null!, null);
}

using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Worlds;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.Props;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Moves the player from stage to stage and back to the last checkpoint.</summary>
public partial class LevelController : Component, ISceneValidatable
{
    /// <summary>The minimum health after a return to the checkpoint, as a fraction of what the health star requires. Repeated falls cost the player the star, but their damage doesn't add up to death.</summary>
    const float MinReturnHealth = 0.8f;
    public static LevelController instance;

    /// <summary>Whether to use the leftmost stage as the first one.</summary>
    public bool AutoSelectFirstStage = true;

    /// <summary>The first stage if <see cref="AutoSelectFirstStage"/> is off.</summary>
    public StageController? ManualFirstStage;
    public Template stickmanPlayerTemplate;
    public MapItemController MapItemController;
    public PropSystem propSystem;

    /// <summary>Camera moves played one after another when the player starts.</summary>
    public List<TempFollowSettings> cameraTempFollows = [];
    public SceneObject? StartCameraTarget;
    public Parallax? Parallax;

    readonly List<StageController> _stages = [];

    public event Action? OnLevelReady;

    public LevelInfo LevelInfo { get; private set; }
    public SPlayer Player { get; private set; }
    public StageController InitializationStage { get; private set; }

    /// <summary>Whether the first stage is still the checkpoint.</summary>
    public bool IsAtFirstStage => CheckpointStage.Value == InitializationStage;

    /// <summary>The player's horizontal distance from the checkpoint, in metres. Uses the position of the vehicle if the player is riding one, because the figure may be hanging off its side.</summary>
    public float DistanceFromCheckpoint =>
        MathF.Abs(((Player.controller.CurrentVehicle as Vehicle)?.MainRb.Object ?? Player.controller.GetCurrentRootT()).Position.X - CheckpointStage.Value!.Object.Position.X);

    /// <summary>The stage the player is on, or null between stages.</summary>
    public MReactiveProperty<StageController?> CurrentStage { get; } = new(null);

    /// <summary>The last checkpoint, i.e. the stage the player returns to.</summary>
    public MReactiveProperty<StageController?> CheckpointStage { get; } = new(null);

    /// <summary>How many stages the player has set off from since the level was loaded, not counting vehicle stages. Returning to the checkpoint doesn't reset this.</summary>
    public int StagesLeftThisRound { get; set; }
    public bool IsFirstStageThisRound => StagesLeftThisRound == 0;

    /// <summary>Whether the player is being moved back to the checkpoint.</summary>
    public bool IsReturning { get; private set; }

    /// <summary>When the player last returned to the checkpoint, in game time.</summary>
    public double inGameRestartTime { get; private set; }

    public void Initialize(LevelInfo levelInfo)
    {
        LevelInfo = levelInfo;
        Scenes.All(_stages);
        InitializationStage = (AutoSelectFirstStage ? _stages.MinBy(static stage => stage.Object.Position.X) : ManualFirstStage)
            ?? throw new InvalidOperationException($"Level '{levelInfo.Id}' has no first stage.");
        SetCheckpointStage(InitializationStage);
        CreatePlayer();
        foreach (StageController stage in _stages)
            stage.Init();
        MapItemController.Init();
        propSystem.Init(this);
        LoadStage(InitializationStage);
        SetUpCamera();
        OnLevelReady?.Invoke();
    }

    /// <summary>Updates the props and, unless the game is paused, the current stage.</summary>
    public void Tick()
    {
        propSystem.Tick();
        if (!Clock.IsPaused)
            CurrentStage.Value?.Tick();
    }

    /// <summary>Puts the player on the stage and makes it the checkpoint.</summary>
    public void LoadStage(StageController stage)
    {
        stage.AddStick(Player.controller);
        Player.gadgets.Refill();
        SetCheckpointStage(stage);
    }

    /// <summary>Loads the stage if it belongs to this level.</summary>
    public void InitializeStage(StageController stage)
    {
        if (_stages.Contains(stage))
            LoadStage(stage);
    }

    public void SetCurrentStage(StageController? stage) => CurrentStage.Value = stage;

    public void SetCheckpointStage(StageController stage) => CheckpointStage.Value = stage;

    /// <summary>Freezes the player, then puts the figure back on the checkpoint two physics steps later.</summary>
    public async Task ReturnToStartStage()
    {
        IsReturning = true;
        inGameRestartTime = Clock.Now;
        CurrentStage.Value?.RemoveStick();
        Player.OnInGameRestart();
        await After.Steps(2);
        if (!this.Exists())
            return;
        if (Player.controller is { condition: SCondition.alive } figure)   // the player may have burned to death in the meantime
        {
            LoadStage(CheckpointStage.Value!);
            figure.statusEffects.Recover();
            figure.health = Math.Max(figure.health, MinReturnHealth * LevelInfo.goalHealth * figure.maxHealth);
        }
        IsReturning = false;
    }

    IEnumerable<string> ISceneValidatable.ValidateIn(string name, IReadOnlyList<SceneObject> scene)
    {
        LevelInfo? level = Assets.Has<LevelInfo>($"Levels/{name}") ? Assets.Get<LevelInfo>($"Levels/{name}") : null;
        if (level?.levelType != LevelType.CustomMap && !scene.Any(static root => root.GetInChildren<StageController>() != null))
            yield return "The level has no stage.";
        if (level?.levelType != LevelType.killer)
            yield break;
        int enemies = scene.Find<SEnemy>().Count;
        if (enemies != level.StickmanEnemiesCount)
            yield return $"StickmanEnemiesCount is {level.StickmanEnemiesCount}, but there are {enemies} enemies.";
    }

    void CreatePlayer()
    {
        SPlayer.instance = Player = stickmanPlayerTemplate.Create<SPlayer>();
        Player.InitializePlayer();
    }

    void SetUpCamera()
    {
        CameraFollow camera = CameraFollow.inst!;
        if (StartCameraTarget != null)
            camera.SetPosition(StartCameraTarget.Position);
        Parallax?.Init();
        camera.OnLevelLoaded();
    }
}

using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.Worlds;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.Props;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Leads the player from stage to stage, and back to the last one that he reached.</summary>
public partial class LevelController : Component, ISceneValidatable
{
    /// <summary>The share of the health for a star with which the player comes back at least: many small failures cost no life, and win no star.</summary>
    const float MinReturnHealth = 0.8f;

    /// <summary>Of the running level.</summary>
    public static LevelController instance;

    /// <summary>The leftmost stage comes first.</summary>
    public bool AutoSelectFirstStage = true;

    /// <summary>The first stage where it is not the leftmost.</summary>
    public StageController? ManualFirstStage;
    public Template stickmanPlayerTemplate;
    public MapItemController MapItemController;
    public PropSystem propSystem;

    /// <summary>Shown one after the other when the player starts.</summary>
    public List<TempFollowSettings> cameraTempFollows = [];
    public SceneObject? StartCameraTarget;
    public Parallax? Parallax;

    readonly List<StageController> _stages = [];

    public event Action? OnLevelReady;

    public LevelInfo LevelInfo { get; private set; }
    public SPlayer Player { get; private set; }
    public StageController InitializationStage { get; private set; }

    /// <summary>He has reached no other yet.</summary>
    public bool IsAtFirstStage => CheckpointStage.Value == InitializationStage;

    /// <summary>To either side, in metres. Where he rides his vehicle counts: he may hang beside it.</summary>
    public float DistanceFromCheckpoint =>
        MathF.Abs(((Player.controller.CurrentVehicle as Vehicle)?.MainRb.Object ?? Player.controller.GetCurrentRootT()).Position.X - CheckpointStage.Value!.Object.Position.X);

    /// <summary>Null while the player is between two stages.</summary>
    public MReactiveProperty<StageController?> CurrentStage { get; } = new(null);

    /// <summary>Where the player comes back to.</summary>
    public MReactiveProperty<StageController?> CheckpointStage { get; } = new(null);

    /// <summary>How many stages were started and left since the level was loaded. A return to the checkpoint keeps the count.</summary>
    public int StagesLeftThisRound { get; set; }
    public bool IsFirstStageThisRound => StagesLeftThisRound == 0;

    /// <summary>The player is held until he stands at his checkpoint.</summary>
    public bool IsReturning { get; private set; }

    /// <summary>The game time of the last return to the checkpoint.</summary>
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

    /// <summary>Stages wait during a pause.</summary>
    public void Tick()
    {
        propSystem.Tick();
        if (!Clock.IsPaused)
            CurrentStage.Value?.Tick();
    }

    /// <summary>Puts the player on a stage, to which he will come back.</summary>
    public void LoadStage(StageController stage)
    {
        stage.AddStick(Player.controller);
        Player.gadgets.FillAgain();
        SetCheckpointStage(stage);
    }

    /// <summary>The same, if the stage belongs to this level.</summary>
    public void InitializeStage(StageController stage)
    {
        if (_stages.Contains(stage))
            LoadStage(stage);
    }

    public void SetCurrentStage(StageController? stage) => CurrentStage.Value = stage;

    public void SetCheckpointStage(StageController stage) => CheckpointStage.Value = stage;

    /// <summary>Holds the player where he is, and puts him on his checkpoint two steps later.</summary>
    public async Task ReturnToStartStage()
    {
        IsReturning = true;
        inGameRestartTime = Clock.Now;
        CurrentStage.Value?.RemoveStick();
        Player.OnInGameRestart();
        await After.Steps(2);
        if (!this.Exists())
            return;
        if (Player.controller is { condition: SCondition.alive } figure)   // fire may have been faster
        {
            LoadStage(CheckpointStage.Value!);
            figure.ailments.Recover();
            figure.health = Math.Max(figure.health, MinReturnHealth * LevelInfo.goalHealth * figure.maxHealth);
        }
        IsReturning = false;
    }

    IEnumerable<string> ISceneValidatable.ValidateIn(string name, IReadOnlyList<SceneObject> scene)
    {
        LevelInfo? level = Assets.Has<LevelInfo>($"Levels/{name}") ? Assets.Get<LevelInfo>($"Levels/{name}") : null;
        if (level?.levelType != LevelType.CustomMap && !scene.Any(static root => root.GetInChildren<StageController>() != null))
            yield return "There is no stage.";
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

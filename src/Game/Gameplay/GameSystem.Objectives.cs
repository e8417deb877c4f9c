using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Goals;
using Mirevale.Services.Analytics;

namespace Mirevale.Gameplay;

/// <summary>Tracks what the player has to do to win.</summary>
public partial class GameSystem
{
    int _kills;

    public event Action<GameFlag>? OnFlagCollected;

    public List<LevelObjective> Objectives { get; } = [];
    public Reachability Reachability { get; } = new();

    /// <summary>Whether all objectives are complete. False in levels that have none.</summary>
    public bool HasCompletedObjectives => Objectives.Count > 0 && Objectives.TrueForAll(static objective => objective.IsComplete);

    public LevelObjective? GetObjective(LevelObjectiveType type) => Objectives.Find(objective => objective.Type == type);

    /// <summary>Returns the direction to walk from <paramref name="x"/>. It's left if all remaining goals are on that side, or if an enemy there has to die before the next stage opens. Otherwise, it's right.</summary>
    public SOrientation GetWalkDirection(float x) => HasPassedAllGoals(x) || Rearguard.IsBlockedAt(x) ? SOrientation.left : SOrientation.right;

    /// <summary>Returns whether all remaining goals are to the left of <paramref name="x"/>.</summary>
    public bool HasPassedAllGoals(float x)
    {
        SceneObject[] remainingGoals =
        [
            .. _flags.Where(static flag => !flag.IsActivated).Select(static flag => flag.Object),
            .. RemainingEnemies.Select(static enemy => enemy.controller.GetCurrentRootT()),
            .. _objectiveTriggers.Where(static trigger => !trigger.IsActivated.Value).Select(static trigger => trigger.Object),
        ];
        return remainingGoals.Length > 0 && remainingGoals.All(goal => goal.Position.X < x);
    }

    /// <summary>Counts a flag the player has reached. Does nothing before the level starts or after it ends.</summary>
    public void ActivateGameFlag(GameFlag flag)
    {
        _log.Info($"ActivateGameFlag {flag.Object.Name} {State}");
        if (State != GameState.Gameplay)
            return;
        UpdateFlagProgress();
        OnFlagCollected?.Invoke(flag);
        CheckGameState();
    }

    void FindObjectives()
    {
        Scenes.All(_flags);
        Scenes.All(_enemies);
        Scenes.All(_allies);
        Scenes.All(_objectiveTriggers);
        foreach (ObjectiveTrigger trigger in _objectiveTriggers)
            trigger.IsActivated.OnChanged += OnObjectiveTriggerActivatedChanged;
        AddObjective(LevelObjectiveType.FlagsCollected, _flags.Count);
        AddObjective(LevelObjectiveType.EnemiesKilled, _enemies.Count(static enemy => enemy.IsKillToWin));
        AddObjective(LevelObjectiveType.TriggerActivated, _objectiveTriggers.Count);
    }

    void AddObjective(LevelObjectiveType type, int target)
    {
        if (target > 0)
            Objectives.Add(new(type, target));
    }

    void OnEnemyDeath(EnemyDeathEvent death)
    {
        _kills++;
        SetProgress(LevelObjectiveType.EnemiesKilled, _enemies.Count(static enemy => enemy.IsKillToWin && enemy.controller.condition == SCondition.dead));
        Game.Analytics.LogEventFromParameters("StickmanKilled", new StatisticsParam("LevelName", CurrentLevelInfo.Id));
        CheckGameState();
    }

    void OnObjectiveTriggerActivatedChanged(bool previous, bool next)
    {
        SetProgress(LevelObjectiveType.TriggerActivated, _objectiveTriggers.Count(static trigger => trigger.IsActivated.Value));
        CheckGameState();
    }

    /// <summary>Counts objectives that were completed before the start or while the player was dead, because they can't be completed again.</summary>
    void CatchUpOnObjectives()
    {
        if (State != GameState.Gameplay || Objectives.Count == 0)
            return;
        UpdateFlagProgress();
        CheckGameState();
    }

    void UpdateFlagProgress() => SetProgress(LevelObjectiveType.FlagsCollected, _flags.Count(static flag => flag.IsActivated));

    void SetProgress(LevelObjectiveType type, int count) => GetObjective(type)?.Current.Value = count;

    void CheckGameState()
    {
        if (Objectives.TrueForAll(static objective => objective.IsComplete))
            EndGameplay(GameResult.Win, new());
    }
}

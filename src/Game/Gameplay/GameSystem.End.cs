using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.DevTools;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Statistics;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.LevelObjects.Goals;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services;

namespace Mirevale.Gameplay;

/// <summary>What must be done to win, and how the level ends.</summary>
public partial class GameSystem
{
    /// <summary>Real seconds after a death in which no key starts again: whoever hits one in his last moment means something else.</summary>
    const double LastMoment = 0.4;

    /// <summary>Opens the end screen, after the player has seen how the level ended.</summary>
    Routine? _endScreen;
    double _lostRealTime;
    int _kills;

    public event Action<GameFlag>? OnFlagCollected;

    public List<LevelObjective> Objectives { get; } = [];

    /// <summary>What the player has won in this play.</summary>
    public IReadOnlyList<LevelStarType> Stars { get; private set; } = [];

    /// <summary>Won or lost. A player who is brought back plays on.</summary>
    public bool HasEnded => State is GameState.AfterGameplay or GameState.Dead;

    /// <summary>The level is lost, and its end screen is still to come.</summary>
    public bool CanTryAgain => State == GameState.Dead && _endScreen is { IsOver: false } && Clock.RealNow >= _lostRealTime + LastMoment && LevelTypeInfo.CanRestart;

    [ConsoleAction(0)]
    public static void ForceLose() => Force(GameResult.Lose);

    [ConsoleAction(0)]
    public static void ForceWin() => Force(GameResult.Win);

    public void ForceFinishGame(GameResult result) => EndGameplay(result, new() { UseDelay = false });

    public LevelObjective? GetObjective(LevelObjectiveType type) => Objectives.Find(objective => objective.Type == type);

    /// <summary>Counts only during play.</summary>
    public void ActivateGameFlag(GameFlag flag)
    {
        _log.Info($"ActivateGameFlag {flag.Object.Name} {State}");
        if (State != GameState.Gameplay)
            return;
        CountFlags();
        OnFlagCollected?.Invoke(flag);
        CheckGameState();
    }

    /// <summary>The level is lost, and its player may be brought back. The first end counts: after it this does nothing.</summary>
    public void ShowFailureScreen(GameFailure failure, bool useDelay)
    {
        if (HasEnded)
            return;
        SetState(GameState.Dead);
        _lostRealTime = Clock.RealNow;
        GameplayUI.inst.Show(false);
        OpenEndScreen(new() { Failure = failure, UseDelay = useDelay });
    }

    /// <summary>The level is over for good. The first end counts, but a dead player who declines to respawn still ends it as lost.</summary>
    public void EndGameplay(GameResult result, GameEndData data)
    {
        bool givesUp = State == GameState.Dead && data.GameEndScreenIsShown;
        if (HasEnded && !givesUp)
            return;
        SetState(GameState.AfterGameplay);
        levelController.MapItemController.CollectWhatIsOnItsWay();
        Result = result;
        string id = CurrentLevelInfo.Id;
        data.LevelInfo = CurrentLevelInfo;
        data.Kills = _kills;
        data.CompleteTime = (float)(Clock.RealNow - (_gameStartRealtime ?? _levelEnterTime));
        Game.GameEvents.OnLevelComplete(id, data.CompleteTime, result == GameResult.Win);
        if (result == GameResult.Win)
        {
            RecordWin(data);
            levelController.Player.Celebrate();
        }
        Game.DataController.TryUnlockProductsWithRequirements();
        Game.DataManager.Save(Game.DataController, null).Forget();
        if (result == GameResult.Win)
        {
            if (IsTutorial)
                CompleteTutorial();
            Files.Finish();   // whoever sees that he has won keeps it, even if the program ends in this moment
        }
        Game.Analytics.LogEventFromParameters("Level_End", new("LevelName", id), new("time_sec", data.CompleteTime), new("LevelResult", $"{result}"));
        if (!data.GameEndScreenIsShown)
            OpenEndScreen(data);
    }

    /// <summary>For winning after so many real seconds, with what is left of the player's health.</summary>
    public List<LevelStarType> GetStars(float completeTime)
    {
        List<LevelStarType> stars = [LevelStarType.Completion];
        if (levelController.Player.controller.healthPercent >= CurrentLevelInfo.goalHealth)
            stars.Add(LevelStarType.Health);
        if (completeTime <= CurrentLevelInfo.GoalTimeAdjusted)
            stars.Add(LevelStarType.Time);
        return stars;
    }

    /// <summary>Outside levels there is nothing to end.</summary>
    static void Force(GameResult result)
    {
        if (inst.Exists())
            inst.ForceFinishGame(result);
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
        Count(LevelObjectiveType.EnemiesKilled, _enemies.Count(static enemy => enemy.IsKillToWin && enemy.controller.condition == SCondition.dead));
        Game.Analytics.LogEventFromParameters("StickmanKilled", new StatisticsParam("LevelName", CurrentLevelInfo.Id));
        CheckGameState();
    }

    void OnObjectiveTriggerActivatedChanged(bool previous, bool next)
    {
        Count(LevelObjectiveType.TriggerActivated, _objectiveTriggers.Count(static trigger => trigger.IsActivated.Value));
        CheckGameState();
    }

    /// <summary>What was done while the player was lost can't be done again: it counts when he is back.</summary>
    void CatchUpOnObjectives()
    {
        if (State != GameState.Gameplay || Objectives.Count == 0)
            return;
        CountFlags();
        CheckGameState();
    }

    void CountFlags() => Count(LevelObjectiveType.FlagsCollected, _flags.Count(static flag => flag.IsActivated));

    void Count(LevelObjectiveType type, int done)
    {
        if (GetObjective(type) is { } objective)
            objective.Current.Value = done;
    }

    void CheckGameState()
    {
        if (Objectives.TrueForAll(static objective => objective.IsComplete))
            EndGameplay(GameResult.Win, new());
    }

    /// <summary>A figure that dies on a stage leaves it, or a respawn would put it there twice.</summary>
    void OnPlayerDeath(OnPlayerDeathEvent death)
    {
        levelController.CurrentStage.Value?.RemoveStick();
        Game.Analytics.LogEventFromParameters("Die", new StatisticsParam("LevelName", CurrentLevelInfo.Id));
        if (LevelTypeInfo.IsAlwaysWon)
            EndGameplay(GameResult.Win, new());
        else
            ShowFailureScreen(GameFailure.PlayerDied, useDelay: true);
    }

    /// <summary>Reads and builds behind the loading picture what an end first needs: it would halt the moment of the win.</summary>
    public void PrepareEnd()
    {
        _ = CurrentLevelInfo.reward;
        _ = CurrentLevelInfo.GoalTimeAdjusted;
        _ = LevelTypeInfo.WinScreenRef.Asset?.Sample;
    }

    void OpenEndScreen(GameEndData data) =>
        _endScreen = this.WaitRealtime(() => GameplayUI.inst.ShowGameplayEndScreen(data), data.UseDelay ? LevelTypeInfo.EndDelay : 0);

    void RecordWin(GameEndData data)
    {
        Game.Data.Gameplay.IsTutorialCompleted |= IsTutorial;
        LevelData record = LevelManager.Inst.GetLevelData(CurrentLevelInfo.Id);
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        if (record.Wins == 0 && IsMainLevel && !IsTutorial)
            StatManager.Instance.AddStat(EStat.UniqueLevelComplete, 1);
        record.Wins++;
        if (IsCustomMap && MapController!.Model.Meta is { IsPublished: true } map && !Game.Data.Content.MapsWon.Contains(map.FileId))
            Game.Data.Content.MapsWon.Add(map.FileId);
        PlayModeManager.Inst.UpdatePlayModesData();
        Stars = data.Stars = GetStars(data.CompleteTime);
        if (LevelTypeInfo.Pays)
            GiveRewards(data);
        PendingRewards.Add(data);
        record.BestStars = Math.Max(record.BestStars, data.Stars.Count);
        if (record.BestTime < 0 || data.CompleteTime < record.BestTime)
            record.BestTime = data.CompleteTime;
        CampaignManager.inst.OnLevelCompleted();
        if (LevelTypeInfo.Pays && !IsMinigame)
            Game.Inst.minigameManager.OnLevelCompleted();
    }

    /// <summary>Only once the win is saved, or a crash could skip the tutorial and its pay.</summary>
    static void CompleteTutorial()
    {
        TutorialSystem.SetTutorialCompleted();
        Game.GameEvents.OnTutorialEvent(new() { Type = TutorialAnalyticsEvent.EventType.Completed });
        Game.Analytics.LogEvent("Tutorial_v2_Complete");
    }

    void GiveRewards(GameEndData data)
    {
        if (CurrentLevelInfo.reward is { Amount: > 0 } reward)
            data.Rewards.Add(new RewardCurrency(reward));
        if (WonLootbox() is { LootboxId: not LootboxManager.NoLootbox } lootbox)
            data.Rewards.Add(lootbox);
    }

    /// <summary>Whoever has no room for it sees what he misses. That of the tutorial is ready at once, and so are those of levels that have a lootbox of their own.</summary>
    RewardLootbox WonLootbox()
    {
        LootboxManager lootboxes = LootboxManager.inst;
        string? own = LevelTypeInfo.Lootbox;
        if (!lootboxes.CanAddLootbox)
            return new() { LootboxId = own ?? lootboxes.PeekNextLootboxInCycle, IgnoreClaiming = true, Description = MFormat.Localize("NoFreeLootboxSlot") };
        if (own == null)
            lootboxes.TryPopNextLootboxInCycle(out own);
        return new() { LootboxId = own, InstantUnlock = IsTutorial || LevelTypeInfo.Lootbox != null };
    }
}

using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Hud.Tutorial;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;

namespace Mirevale.Gameplay;

/// <summary>Records a win, including its stars and rewards.</summary>
public partial class GameSystem
{
    /// <summary>Keeps rounding errors from costing the player the health star.</summary>
    const float HealthTolerance = 1e-4f;

    /// <summary>The stars the player has earned in this run.</summary>
    public IReadOnlyList<LevelStarType> Stars { get; private set; } = [];

    /// <summary>Returns the stars for a win in <paramref name="completeTime"/> seconds (real time) with the player's current health.</summary>
    public List<LevelStarType> GetStars(float completeTime)
    {
        List<LevelStarType> stars = [LevelStarType.Completion];
        if (levelController.Player.controller.healthPercent >= CurrentLevelInfo.goalHealth - HealthTolerance)
            stars.Add(LevelStarType.Health);
        if (completeTime <= CurrentLevelInfo.GoalTimeAdjusted)
            stars.Add(LevelStarType.Time);
        return stars;
    }

    void RecordWin(GameEndData data)
    {
        Game.Data.Gameplay.IsTutorialCompleted |= IsTutorial;
        LevelData levelData = LevelManager.Inst.GetLevelData(CurrentLevelInfo.Id);
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        if (levelData.Wins == 0 && IsMainLevel && !LevelTypeInfo.IsTutorial)
            StatManager.Instance.AddStat(EStat.UniqueLevelComplete, 1);
        levelData.Wins++;
        if (MapController?.Model.Meta is { IsPublished: true } map && !Game.Data.Content.MapsWon.Contains(map.FileId))
            Game.Data.Content.MapsWon.Add(map.FileId);
        PlayModeManager.Inst.UpdatePlayModesData();
        data.Health = levelController.Player.controller.healthPercent;
        Stars = data.Stars = GetStars(data.CompleteTime);
        if (LevelTypeInfo.PaysMoney)
            GiveRewards(data);
        PendingRewards.Add(data);
        levelData.BestStars = Math.Max(levelData.BestStars, data.Stars.Count);
        if (levelData.BestTime < 0 || data.CompleteTime < levelData.BestTime)
            levelData.BestTime = data.CompleteTime;
        if (MapRecord is { } mapRecord && (mapRecord.Wins++ == 0 || data.CompleteTime < mapRecord.BestTime))
            mapRecord.BestTime = data.CompleteTime;
        CampaignManager.inst.OnLevelCompleted();
        if (IsMainLevel)
            Game.Inst.minigameManager.OnLevelCompleted();
    }

    /// <summary>Marks the tutorial as completed. Call this after saving the win. Otherwise, a crash in between would cost the player the tutorial and its reward.</summary>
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
        if (CreateLootboxReward() is { LootboxId: not LootboxManager.NoLootbox } lootbox)
            data.Rewards.Add(lootbox);
    }

    /// <summary>Creates the lootbox for this win. If all slots are full and none can be freed, it's only displayed to show the player what they missed. Lootboxes specific to a level type can be opened immediately.</summary>
    RewardLootbox CreateLootboxReward()
    {
        LootboxManager lootboxes = LootboxManager.inst;
        string? lootboxId = LevelTypeInfo.Lootbox;
        if (!lootboxes.CanWinLootbox)
            return new() { LootboxId = lootboxId ?? lootboxes.PeekNextLootboxInCycle, IgnoreClaiming = true, Description = MFormat.Localize("NoFreeLootboxSlot") };
        if (lootboxId == null)
            lootboxes.TryPopNextLootboxInCycle(out lootboxId);
        return new()
        {
            LootboxId = lootboxId, InstantUnlock = LevelTypeInfo.Lootbox != null,
            WaitsForSlot = true, Description = lootboxes.CanFreeSlot ? MFormat.Localize("LootboxWaits") : null,
        };
    }
}

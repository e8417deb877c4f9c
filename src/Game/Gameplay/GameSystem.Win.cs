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

/// <summary>What a win is worth: its stars, and what it pays, written into one save.</summary>
public partial class GameSystem
{
    /// <summary>So much health may get lost in sums of many small blows, and nobody reads that he misses it.</summary>
    const float HealthTolerance = 1e-4f;

    /// <summary>What the player has won in this play.</summary>
    public IReadOnlyList<LevelStarType> Stars { get; private set; } = [];

    /// <summary>For winning after so many real seconds, with what is left of the player's health.</summary>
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
        LevelData record = LevelManager.Inst.GetLevelData(CurrentLevelInfo.Id);
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        if (record.Wins == 0 && IsMainLevel && !LevelTypeInfo.Teaches)
            StatManager.Instance.AddStat(EStat.UniqueLevelComplete, 1);
        record.Wins++;
        if (MapController?.Model.Meta is { IsPublished: true } map && !Game.Data.Content.MapsWon.Contains(map.FileId))
            Game.Data.Content.MapsWon.Add(map.FileId);
        PlayModeManager.Inst.UpdatePlayModesData();
        data.Health = levelController.Player.controller.healthPercent;
        Stars = data.Stars = GetStars(data.CompleteTime);
        if (LevelTypeInfo.Pays)
            GiveRewards(data);
        PendingRewards.Add(data);
        record.BestStars = Math.Max(record.BestStars, data.Stars.Count);
        if (record.BestTime < 0 || data.CompleteTime < record.BestTime)
            record.BestTime = data.CompleteTime;
        if (MapRecord is { } online && (online.Wins++ == 0 || data.CompleteTime < online.BestTime))
            online.BestTime = data.CompleteTime;
        CampaignManager.inst.OnLevelCompleted();
        if (IsMainLevel)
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
        if (CreateLootboxReward() is { LootboxId: not LootboxManager.NoLootbox } lootbox)
            data.Rewards.Add(lootbox);
    }

    /// <summary>Whoever has no room for it, and none to open, sees what he misses. Those of levels that have a lootbox of their own are ready at once.</summary>
    RewardLootbox CreateLootboxReward()
    {
        LootboxManager lootboxes = LootboxManager.inst;
        string? own = LevelTypeInfo.Lootbox;
        if (!lootboxes.CanWinLootbox)
            return new() { LootboxId = own ?? lootboxes.PeekNextLootboxInCycle, IgnoreClaiming = true, Description = MFormat.Localize("NoFreeLootboxSlot") };
        if (own == null)
            lootboxes.TryPopNextLootboxInCycle(out own);
        return new()
        {
            LootboxId = own, InstantUnlock = LevelTypeInfo.Lootbox != null,
            WaitsForSlot = true, Description = lootboxes.IsToMakeRoom ? MFormat.Localize("LootboxWaits") : null,
        };
    }
}

namespace Mirevale.Progression.Goals;

/// <summary>Tracks the player's achievements and announces completed tiers.</summary>
public class AchievementManager : Component
{
    public static AchievementManager Instance;

    AchievementsRemoteConfig _achievementsConfig;
    bool _isListening;

    /// <summary>All saved achievements, including any that no longer exist.</summary>
    public static List<Achievement> Achievements => Game.Data.Gameplay.Achievements;

    /// <summary>Whether to show a badge on the menu button.</summary>
    public bool ShowNotification => !Game.Data.Gameplay.MenuClick_Achievements || ReadyCount > 0;

    /// <summary>The number of rewards the player can claim.</summary>
    public int ReadyCount => Achievements.Count(static achievement => achievement.CanClaimReward);

    /// <summary>The number of completed tiers across all achievements.</summary>
    public int TotalComplete => Achievements.Sum(static achievement => achievement.CompletionCount);

    public void Init()
    {
        Instance = this;
        _achievementsConfig = Game.Config<AchievementsRemoteConfig>();
    }

    /// <summary>Announces a tier the player has just completed.</summary>
    public void OnAchievementProgress(Achievement achievement)
    {
        achievement.ShowCard(StatTrackerDrawerType.Achievement);
        Game.Analytics.LogEventFromParameters("Achievement_Complete", new("Achievement_Id_Dim", achievement.Id), new("Achievement_Tier_Dim", achievement.Tier));
        Game.Analytics.SetUserProperty("UP_Achievement_Total", $"{TotalComplete}");
    }

    /// <summary>Starts tracking achievements once the game is initialised, because they can't be announced any earlier.</summary>
    protected override void OnFrame()
    {
        if (_isListening || !Game.IsInitialized)
            return;
        _isListening = true;
        foreach (AchievementInfo info in _achievementsConfig.AchievementInfos)
            Find(info).Init(info);
        Game.DataController.OnReadyGoalsChanged.Handlers?.Invoke();
    }

    static Achievement Find(AchievementInfo info)
    {
        Achievement? achievement = Achievements.Find(achievement => achievement.IsOfAchievementInfo(info));
        if (achievement == null)
            Achievements.Add(achievement = new() { Id = info.Id });
        return achievement;
    }
}

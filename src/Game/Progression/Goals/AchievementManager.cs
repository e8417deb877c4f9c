namespace Mirevale.Progression.Goals;

/// <summary>Keeps the goals that go on over the whole life of a save.</summary>
public class AchievementManager : Component
{
    public static AchievementManager Instance;

    AchievementsRemoteConfig _achievementsConfig;
    bool _isListening;

    /// <summary>With those that the game no longer knows.</summary>
    public static List<Achievement> Achievements => Game.Data.Gameplay.Achievements;

    /// <summary>The menu's button has a badge.</summary>
    public bool ShowNotification => !Game.Data.Gameplay.MenuClick_Achievements || ReadyCount > 0;

    /// <summary>How much can be claimed now.</summary>
    public int ReadyCount => Achievements.Count(static achievement => achievement.CanClaimReward);

    /// <summary>Of tiers.</summary>
    public int TotalComplete => Achievements.Sum(static achievement => achievement.CompletionCount);

    public void Init()
    {
        Instance = this;
        _achievementsConfig = Game.Config<AchievementsRemoteConfig>();
    }

    /// <summary>Its tier has been completed just now.</summary>
    public void OnAchievementProgress(Achievement achievement)
    {
        achievement.ShowCard(StatTrackerDrawerType.Achievement);
        Game.Analytics.LogEventFromParameters("Achievement_Complete", new("Achievement_Id_Dim", achievement.Id), new("Achievement_Tier_Dim", achievement.Tier));
        Game.Analytics.SetUserProperty("UP_Achievement_Total", $"{TotalComplete}");
    }

    /// <summary>Only a game that has started can tell the player what he has reached.</summary>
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

namespace Mirevale.Progression.Goals;

[NotBuilt]
public class AchievementManager : Component
{
    public static AchievementManager Instance;

    /// <summary>The menu's button has a badge.</summary>
    public bool ShowNotification => false;

    public void Init() => Instance = this;
}

namespace Mirevale.Progression;

[NotBuilt]
public class AchievementManager : Component
{
    public static AchievementManager Instance;

    public void Init() => Instance = this;
}

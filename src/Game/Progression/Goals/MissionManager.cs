namespace Mirevale.Progression.Goals;

[NotBuilt]
public class MissionManager : Component
{
    public static MissionManager Instance;

    /// <summary>The menu's button has a badge.</summary>
    public bool ShowNotification => false;

    public bool CanClaimSpecialReward => false;

    public void Init() => Instance = this;
}

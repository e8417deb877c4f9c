namespace Mirevale.Progression;

[NotBuilt]
public class MissionManager : Component
{
    public static MissionManager Instance;

    public void Init() => Instance = this;
}

namespace Mirevale.Gameplay.PlayModes;

[NotBuilt]
public class PlayModeManager : Component
{
    public static PlayModeManager Inst;

    public void Init() => Inst = this;

    public void UpdatePlayModesData()
    {
    }
}

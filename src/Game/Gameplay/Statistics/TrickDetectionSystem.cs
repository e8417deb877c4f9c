namespace Mirevale.Gameplay.Statistics;

[NotBuilt]
public class TrickDetectionSystem : Component
{
    public static TrickDetectionSystem inst;

    public void Init() => inst = this;

    /// <summary>A new level begins.</summary>
    public void OnGameSystemInitialize()
    {
    }
}

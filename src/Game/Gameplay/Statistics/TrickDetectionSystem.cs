namespace Mirevale.Gameplay.Statistics;

[NotBuilt]
public class TrickDetectionSystem : Component
{
    public static TrickDetectionSystem inst;

    public void Init() => inst = this;
}

namespace Mirevale.LevelObjects;

[NotBuilt]
public class FX : Component
{
    public static FX inst;

    public void Tick()
    {
    }
}

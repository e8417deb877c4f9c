namespace Mirevale.Services;

[NotBuilt]
public class Monetization : Component
{
    public static Monetization inst;

    public void Tick()
    {
    }

    public void OneSecondTick()
    {
    }
}

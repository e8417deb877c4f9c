namespace Mirevale.Menus;

[NotBuilt]
public class DailyManager : Component
{
    public static DailyManager inst;

    public void OneSecondTick()
    {
    }
}

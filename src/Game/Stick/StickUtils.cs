namespace Mirevale.Stick;

[NotBuilt]
public class StickUtils : Component
{
    public static StickUtils inst;
}

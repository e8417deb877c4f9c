namespace Mirevale.Economy;

[NotBuilt]
public class EconomyManager : Component
{
    public static EconomyManager Inst;
}

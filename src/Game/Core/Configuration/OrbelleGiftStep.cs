namespace Mirevale.Core.Configuration;

public class OrbelleGiftStep
{
    public Reward? Reward;
}

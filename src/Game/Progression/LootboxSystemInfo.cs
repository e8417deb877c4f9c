namespace Mirevale.Progression;

public class LootboxSystemInfo : DataAsset
{
    public int SlotCount = 4;
}

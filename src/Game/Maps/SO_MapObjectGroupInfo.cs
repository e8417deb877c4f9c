namespace Mirevale.Maps;

public class SO_MapObjectGroupInfo : DataAsset
{
    public Sprite Icon;
    public int Order;
    public bool Display = true;
}

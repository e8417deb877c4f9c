namespace Mirevale.Maps;

public class SO_MapObjectInfo : DataAsset
{
    public Sprite Icon;
    public int Order;
    public bool ShowInMapEditor = true;
}

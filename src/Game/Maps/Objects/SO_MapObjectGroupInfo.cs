namespace Mirevale.Maps.Objects;

/// <summary>How the palette shows a group.</summary>
public class SO_MapObjectGroupInfo : DataAsset
{
    public MapObjectGroup Group;
    public Sprite Icon;
    public int Order;
    public bool Display = true;
}

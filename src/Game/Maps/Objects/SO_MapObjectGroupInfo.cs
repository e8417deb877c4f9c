namespace Mirevale.Maps.Objects;

/// <summary>Describes a group of map objects in the editor's palette.</summary>
public class SO_MapObjectGroupInfo : DataAsset
{
    public MapObjectGroup Group;
    public Sprite Icon;
    public int Order;
    public bool Display = true;

    public string NameLKey => $"MapObjectGroup.Name.{Group}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> TextKeys => Assets.All<SO_MapObjectGroupInfo>("Content/MapEditor/MapObjectGroups").Select(static group => group.NameLKey);
}

namespace Mirevale.Maps.Objects;

/// <summary>How the editor's palette shows a group of objects.</summary>
public class SO_MapObjectGroupInfo : DataAsset
{
    public MapObjectGroup Group;
    public Sprite Icon;
    public int Order;
    public bool Display = true;

    public string NameLKey => $"MapObjectGroup.Name.{Group}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> Texts => Assets.All<SO_MapObjectGroupInfo>("Content/MapEditor/MapObjectGroups").Select(static group => group.NameLKey);
}

using Mirevale.Data.AssetRefs;

namespace Mirevale.Maps.Objects;

/// <summary>Describes a type of map object in the editor's palette.</summary>
public class SO_MapObjectInfo : DataAsset, IValidatable
{
    const string Folder = "Content/MapEditor/MapObjects";

    public MapObjectType Type;
    public MapObjectGroup Group;
    public ObjectEditTag EditTags = ObjectEditTag.CanMove | ObjectEditTag.CanRotate;
    public Axis2DFlags ScalableAxis;   // the axes along which players can scale the object
    public Sprite Icon;
    public AssetRef<Template> TemplateRef = new();
    public int Order;
    public bool ShowInMapEditor = true;

    public string NameLKey => $"MapObject.Name.{Type}";

    public string DescriptionLKey => $"MapObject.Description.{Type}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> TextKeys => Assets.All<SO_MapObjectInfo>(Folder).SelectMany(static info => new[] { info.NameLKey, info.DescriptionLKey });

    IEnumerable<string> IValidatable.Validate()
    {
        if (Name != $"{Type}")
            yield return $"Type is {Type}, which differs from the file name.";
        if (Group == MapObjectGroup.None)
            yield return "Group is missing, so no tab of the palette shows the object.";
        if (Icon == null)
            yield return "Icon is missing.";
        if (TemplateRef.Asset?.Sample.Get<MapObject>() is not { } sample)
            yield return "TemplateRef is missing or isn't a map object.";
        else if (sample is { DisplayColor: true, StartColor.A: 0 })
            yield return "StartColor is transparent, so new objects would be invisible.";
    }
}

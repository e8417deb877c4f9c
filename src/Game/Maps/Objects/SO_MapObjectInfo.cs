using Mirevale.Data.AssetRefs;

namespace Mirevale.Maps.Objects;

/// <summary>A kind of map object, as the palette offers it.</summary>
public class SO_MapObjectInfo : DataAsset, IValidatable
{
    const string Folder = "Content/MapEditor/MapObjects";

    public MapObjectType Type;
    public MapObjectGroup Group;
    public ObjectEditTag EditTags = ObjectEditTag.CanMove | ObjectEditTag.CanRotate;

    /// <summary>Along which the handles of the editor scale it.</summary>
    public Axis2DFlags ScalableAxis;
    public Sprite Icon;
    public AssetRef<Template> TemplateRef = new();
    public int Order;
    public bool ShowInMapEditor = true;

    public string NameLKey => $"MapObject.Name.{Type}";

    public string DescriptionLKey => $"MapObject.Description.{Type}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> Texts => Assets.All<SO_MapObjectInfo>(Folder).SelectMany(static kind => new[] { kind.NameLKey, kind.DescriptionLKey });

    IEnumerable<string> IValidatable.Validate()
    {
        if (Name != $"{Type}")
            yield return $"Type is {Type}, unlike the file's name.";
        if (Group == MapObjectGroup.None)
            yield return "Group is missing: no tab of the palette would show it.";
        if (Icon == null)
            yield return "Icon is missing.";
        if (TemplateRef.Asset?.Sample.Get<MapObject>() is not { } sample)
            yield return "TemplateRef is missing, or no map object.";
        else if (sample is { DisplayColor: true, StartColor.A: 0 })
            yield return "StartColor is clear: nobody would see it.";
    }
}

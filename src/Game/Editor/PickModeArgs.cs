using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>Settings for letting the player pick an object in the map.</summary>
public class PickModeArgs
{
    public MapObject? InitialObject;
    public IReadOnlyList<MapObjectType>? PickableObjectTypes;   // null allows any object

    /// <summary>Called after each click, with the picked object or null if there was none.</summary>
    public Action<MapObject?> OnPicked = static _ => { };

    public bool Allows(MapObject mapObject) => PickableObjectTypes?.Contains(mapObject.Info.Type) != false;
}

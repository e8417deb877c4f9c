using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>What the player is asked to point at.</summary>
public class PickModeArgs
{
    public MapObject? InitialObject;

    /// <summary>Null: any object will do.</summary>
    public IReadOnlyList<MapObjectType>? PickableObjectTypes;

    /// <summary>With every click, and with null for one beside them all.</summary>
    public Action<MapObject?> OnPicked = static _ => { };

    public bool Allows(MapObject o) => PickableObjectTypes?.Contains(o.Info.Type) != false;
}

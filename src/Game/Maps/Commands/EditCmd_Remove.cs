using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

public class EditCmd_Remove(IEnumerable<MapObject> objects) : EditCommand
{
    readonly (int Index, TagCompound Data)[] _objects = [.. Map.Objects.Index().IntersectBy(objects, static removed => removed.Item).Select(static removed => (removed.Index, removed.Item.ToTag()))];

    public override void Do() => Remove(_objects.Select(static removed => removed.Data.GetUUID("UUID")));

    /// <summary>Recreates the objects without selecting them.</summary>
    public override void Undo() => Map.Restore(_objects);
}

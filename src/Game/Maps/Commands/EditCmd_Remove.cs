using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

public class EditCmd_Remove(IEnumerable<MapObject> objects) : EditCommand
{
    readonly (UUID Ref, TagCompound Data)[] _objects = [.. objects.Select(static removed => (removed.Id, removed.ToTag()))];

    public override void Do() => Remove(_objects.Select(static removed => removed.Ref));

    /// <summary>Recreates the objects at the end of the map's list, without selecting them.</summary>
    public override void Undo()
    {
        foreach ((_, TagCompound data) in _objects)
            Map.CreateObject_FromTag(data);
    }
}

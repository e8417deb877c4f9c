using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

public class EditCmd_Remove(IEnumerable<MapObject> objects) : EditCommand
{
    readonly (UUID Ref, TagCompound Data)[] _objects = [.. objects.Select(static o => (o.Id, o.ToTag()))];

    public override void Do() => Remove(_objects.Select(static o => o.Ref));

    /// <summary>They come back unselected, as the last of the map.</summary>
    public override void Undo()
    {
        foreach ((_, TagCompound data) in _objects)
            Map.CreateObject_FromTag(data);
    }
}

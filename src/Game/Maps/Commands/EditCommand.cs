using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>One change of the map that can be made and taken back. It knows objects by their ids, as undoing makes them anew.</summary>
public abstract class EditCommand
{
    protected static Map Map => Map.inst!;

    public abstract void Do();

    public abstract void Undo();

    protected static IEnumerable<MapObject> Find(IEnumerable<UUID> ids) => ids.Select(Map.GetByRef).OfType<MapObject>();

    protected static void Remove(IEnumerable<UUID> ids)
    {
        List<MapObject> objects = [.. Find(ids)];
        Map.SelectObjects_Remove(objects);
        objects.ForEach(Map.RemoveAndDestroyObject);
    }
}

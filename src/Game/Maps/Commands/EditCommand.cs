using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>An undoable map edit. Refers to objects by ID because undo recreates them.</summary>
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

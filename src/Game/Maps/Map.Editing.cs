using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>Handles the selection and the undo history while the map is being edited.</summary>
public partial class Map
{
    const int MaxUndoCount = 64;

    public ReactiveList<MapObject> Selected { get; } = new();   // in the order they were selected
    public EditCommandStack? Commands { get; private set; }   // null when playing the map

    /// <summary>Makes all edits undoable from now on. An earlier history can be continued, because it refers to objects by ID.</summary>
    public void BeginEditing(EditCommandStack? history = null)
    {
        Commands = history ?? new(MaxUndoCount);
        Selected.SubscribeOnAdd(static (_, mapObject) => mapObject.EnableSelection(true), callOnExistingElements: true);
        Selected.SubscribeOnRemove(static (_, mapObject) => mapObject.EnableSelection(false));
        OnEntityCreated += mapObject => mapObject.OnEdit += Commands.OnEdit;
        OnEntityDisposing += mapObject => SelectObjects_Remove([mapObject]);
    }

    /// <summary>Selects these objects and deselects all others.</summary>
    public void SelectObjects(IEnumerable<MapObject> objects)
    {
        List<MapObject> next = [.. objects];
        Selected.Clear();
        Selected.AddRange(next);
    }

    /// <summary>Selects the objects with these IDs, if they still exist.</summary>
    public void SelectObjects(IEnumerable<UUID> ids) => SelectObjects(ids.Select(GetByRef).OfType<MapObject>());

    public void SelectObjects_Remove(IEnumerable<MapObject> objects)
    {
        foreach (MapObject mapObject in objects)
            if (Selected.Contains(mapObject))
                Selected.Remove(mapObject);
    }

    public void ClearSelectObjects() => Selected.Clear();
}

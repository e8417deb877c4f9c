using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>Handles the selection and the undo history in the map editor.</summary>
public partial class Map
{
    const int MaxUndoCount = 64;

    public ReactiveList<MapObject> Selected { get; } = new();   // in the order they were selected
    public EditCommandStack? Commands { get; private set; }   // null when the map is being played

    /// <summary>Makes all edits undoable from now on. Can continue an earlier history, because histories refer to objects by ID.</summary>
    public void BeginEditing(EditCommandStack? history = null)
    {
        Commands = history ?? new(MaxUndoCount);
        Selected.SubscribeOnAdd(static (_, mapObject) => mapObject.EnableSelection(true), callOnExistingElements: true);
        Selected.SubscribeOnRemove(static (_, mapObject) => mapObject.EnableSelection(false));
        OnEntityCreated += mapObject => mapObject.OnEdit += Commands.OnEdit;
        OnEntityDisposing += mapObject => SelectObjects_Remove([mapObject]);
    }

    /// <summary>Selects these objects instead of the current selection.</summary>
    public void SelectObjects(IEnumerable<MapObject> objects)
    {
        List<MapObject> newSelection = [.. objects];
        Selected.Clear();
        Selected.AddRange(newSelection);
    }

    /// <summary>Selects the objects with these IDs. Ignores any that no longer exist.</summary>
    public void SelectObjects(IEnumerable<UUID> ids) => SelectObjects(ids.Select(GetByRef).OfType<MapObject>());

    public void SelectObjects_Remove(IEnumerable<MapObject> objects)
    {
        foreach (MapObject mapObject in objects)
            if (Selected.Contains(mapObject))
                Selected.Remove(mapObject);
    }

    public void ClearSelectObjects() => Selected.Clear();

    /// <summary>Recreates removed objects at their old places in the list, so they're still behind whatever covered them.</summary>
    /// <param name="removedObjects">The objects' data with their old indices, in ascending order.</param>
    public void Restore((int Index, TagCompound Data)[] removedObjects)
    {
        foreach ((int index, TagCompound data) in removedObjects)
        {
            if (CreateObject_FromTag(data) is not { } mapObject)
                continue;
            Objects.RemoveAt(Objects.Count - 1);
            Objects.Insert(Math.Min(index, Objects.Count), mapObject);
        }
        foreach (MapObject mapObject in Objects.Skip(removedObjects.FirstOrDefault().Index))
            Visual.BringToFront(mapObject.GetAllInChildren<Visual>(includeInactive: true));
    }
}

using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>While a map is edited: what is selected, and what can be undone.</summary>
public partial class Map
{
    const int MaxUndoCount = 64;

    /// <summary>In the order of their selection.</summary>
    public ReactiveList<MapObject> Selected { get; } = new();

    /// <summary>Null in play.</summary>
    public EditCommandStack? Commands { get; private set; }

    /// <summary>From here on every edit can be undone. A history taken over from an earlier map goes on: it knows objects by their ids.</summary>
    public void BeginEditing(EditCommandStack? history = null)
    {
        Commands = history ?? new(MaxUndoCount);
        Selected.SubscribeOnAdd(static (_, o) => o.EnableSelection(true), callOnExistingElements: true);
        Selected.SubscribeOnRemove(static (_, o) => o.EnableSelection(false));
        OnEntityCreated += o => o.OnEdit += Commands.OnEdit;
        OnEntityDisposing += o => SelectObjects_Remove([o]);
    }

    /// <summary>These and no others.</summary>
    public void SelectObjects(IEnumerable<MapObject> objects)
    {
        List<MapObject> next = [.. objects];
        Selected.Clear();
        Selected.AddRange(next);
    }

    /// <summary>Those that exist.</summary>
    public void SelectObjects(IEnumerable<UUID> ids) => SelectObjects(ids.Select(GetByRef).OfType<MapObject>());

    public void SelectObjects_Remove(IEnumerable<MapObject> objects)
    {
        foreach (MapObject o in objects)
            if (Selected.Contains(o))
                Selected.Remove(o);
    }

    public void ClearSelectObjects() => Selected.Clear();
}

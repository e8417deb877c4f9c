using Mirevale.Maps;
using Mirevale.Maps.Storage;

namespace Mirevale.Editor;

/// <summary>Keeps unsaved changes, so that nothing is lost if the program ends.</summary>
public class MapAutosave : Component
{
    /// <summary>In real seconds after the last change; while changes go on, after the first; and at the latest, whether it is felt or not.</summary>
    const double IdleDelay = 3, BusyDelay = 25, MaxDelay = 30;

    /// <summary>More would be felt.</summary>
    const int ObjectsPerFrame = 150;

    public Map Map;

    /// <summary>Since when there is something to keep, and when that last changed.</summary>
    (double First, double Last)? _pendingChange;

    /// <summary>What is written already, of the map as it was at the last change.</summary>
    readonly List<TagCompound> _serializedObjects = [];

    public void MarkChanged()
    {
        _pendingChange = (_pendingChange?.First ?? Clock.RealNow, Clock.RealNow);
        _serializedObjects.Clear();
    }

    /// <summary>The map is left as it was saved.</summary>
    public Task Discard()
    {
        _pendingChange = null;
        _serializedObjects.Clear();
        return UnsavedChanges.Delete(MapEditor.inst.MapController.Model.FileId);
    }

    /// <summary>At once.</summary>
    public void SaveNow() => Store(Map.Serialize(new()));

    /// <summary>The editor ends, perhaps with the program.</summary>
    public void Flush()
    {
        if (_pendingChange == null && !MapEditor.inst.MapController.UnsavedExtras.Any())
            return;
        SaveNow();
        Files.Flush();
    }

    protected override void OnFrame()
    {
        if (_pendingChange is not var (first, last))
            return;
        if (Clock.RealNow > first + MaxDelay)
            SaveNow();
        else if (Clock.RealNow > last + IdleDelay || Clock.RealNow > first + BusyDelay)
            SerializeNextBatch();
    }

    void SerializeNextBatch()
    {
        _serializedObjects.AddRange(Map.Objects.Skip(_serializedObjects.Count).Take(ObjectsPerFrame).Select(static o => o.ToTag()));
        if (_serializedObjects.Count == Map.Objects.Count)
            Store(Map.WriteObjects(_serializedObjects, new()));
    }

    void Store(TagCompound content)
    {
        _pendingChange = null;
        _serializedObjects.Clear();
        UnsavedChanges.Save(MapEditor.inst.MapController, content).Forget();
    }
}

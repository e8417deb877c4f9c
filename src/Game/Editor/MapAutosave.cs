using Mirevale.Maps;
using Mirevale.Maps.Storage;

namespace Mirevale.Editor;

/// <summary>Backs up unsaved changes every few seconds, so little is lost if the game crashes.</summary>
public class MapAutosave : Component
{
    const double IdleDelay = 3,   // seconds (real time) without further changes
        BusyDelay = 25,   // seconds (real time) after the first change, if the player keeps editing
        MaxDelay = 30;   // seconds (real time) after the first change; then saves everything in a single frame, even if that causes a stutter
    const int ObjectsPerFrame = 150;   // more than this would cause a stutter

    public Map Map;

    /// <summary>The times of the first and last changes since the previous autosave, or null if there are none.</summary>
    (double First, double Last)? _pendingChange;

    /// <summary>The objects serialised so far. Cleared whenever the map changes.</summary>
    readonly List<TagCompound> _serializedObjects = [];

    public void MarkChanged()
    {
        _pendingChange = (_pendingChange?.First ?? Clock.RealNow, Clock.RealNow);
        _serializedObjects.Clear();
    }

    /// <summary>Deletes the backup. Called when the player discards their changes.</summary>
    public Task Discard()
    {
        _pendingChange = null;
        _serializedObjects.Clear();
        return UnsavedChanges.Delete(MapEditor.inst.MapController.Model.FileId);
    }

    public void SaveNow() => Store(Map.Serialize(new()));

    /// <summary>Writes any remaining changes to disk before the editor, and possibly the whole game, closes.</summary>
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
        _serializedObjects.AddRange(Map.Objects.Skip(_serializedObjects.Count).Take(ObjectsPerFrame).Select(static mapObject => mapObject.ToTag()));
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

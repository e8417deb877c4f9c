using Mirevale.Maps;
using Mirevale.Maps.Storage;

namespace Mirevale.Editor;

/// <summary>Keeps unsaved changes, so that nothing is lost if the program ends.</summary>
public class MapAutosave : Component
{
    /// <summary>In real seconds after the last change; while changes go on, after the first; and at the latest, whether it is felt or not.</summary>
    const double Rest = 3, Long = 25, Longest = 30;

    /// <summary>More would be felt.</summary>
    const int ObjectsAFrame = 150;

    public Map Map;

    /// <summary>Since when there is something to keep, and when that last changed.</summary>
    (double First, double Last)? _change;

    /// <summary>What is written already, of the map as it was at the last change.</summary>
    readonly List<TagCompound> _written = [];

    public void Note()
    {
        _change = (_change?.First ?? Clock.RealNow, Clock.RealNow);
        _written.Clear();
    }

    /// <summary>The map is left as it was saved.</summary>
    public Task Forget()
    {
        _change = null;
        _written.Clear();
        return UnsavedChanges.Forget(MapEditor.inst.MapController.Model.FileId);
    }

    /// <summary>At once.</summary>
    public void Write() => Keep(Map.Serialize(new()));

    /// <summary>The editor ends, perhaps with the program.</summary>
    public void Finish()
    {
        if (_change == null && !MapEditor.inst.MapController.UnsavedExtras.Any())
            return;
        Write();
        Files.Flush();
    }

    protected override void OnFrame()
    {
        if (_change is not var (first, last))
            return;
        if (Clock.RealNow > first + Longest)
            Write();
        else if (Clock.RealNow > last + Rest || Clock.RealNow > first + Long)
            WriteOn();
    }

    void WriteOn()
    {
        _written.AddRange(Map.Objects.Skip(_written.Count).Take(ObjectsAFrame).Select(static o => o.ToTag()));
        if (_written.Count == Map.Objects.Count)
            Keep(Map.Put(_written, new()));
    }

    void Keep(TagCompound content)
    {
        _change = null;
        _written.Clear();
        UnsavedChanges.Keep(MapEditor.inst.MapController, content).Forget();
    }
}

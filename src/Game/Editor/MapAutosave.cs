using Mirevale.Maps;
using Mirevale.Maps.Storage;

namespace Mirevale.Editor;

/// <summary>Keeps unsaved changes, so that nothing is lost if the program ends.</summary>
public class MapAutosave : Component
{
    /// <summary>Real seconds after the last change; and at the latest, while changes go on.</summary>
    const double Rest = 3, Longest = 30;

    public Map Map;

    /// <summary>Since when there is something to keep, and when that last changed.</summary>
    (double First, double Last)? _change;

    public void Note() => _change = (_change?.First ?? Clock.RealNow, Clock.RealNow);

    /// <summary>The map is saved, or left as it was.</summary>
    public Task Forget()
    {
        _change = null;
        return UnsavedChanges.Forget(MapEditor.inst.MapController.Model.FileId);
    }

    public void Write()
    {
        _change = null;
        UnsavedChanges.Keep(MapEditor.inst.MapController.Model.FileId, Map.Serialize(new())).Forget();
    }

    protected override void OnFrame()
    {
        if (_change is var (first, last) && (Clock.RealNow > last + Rest || Clock.RealNow > first + Longest))
            Write();
    }

    protected override void OnQuit()
    {
        if (_change == null)
            return;
        Write();
        Files.Finish();
    }
}

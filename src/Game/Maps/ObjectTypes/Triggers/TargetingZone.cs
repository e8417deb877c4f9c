using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Markers;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>A zone that can target another object in the map. Invisible in play.</summary>
public abstract class TargetingZone : MapObject
{
    /// <summary>The types of objects that can be targets. If <see cref="ExcludeTypeFilter"/> is set, the types that can't.</summary>
    public List<MapObjectType> TargetTypeFilter = [];
    public bool ExcludeTypeFilter;

    /// <summary>A line to the target, shown while the zone is selected.</summary>
    public PathMarker Connection;

    /// <summary>Tells the player what's still missing from the zone.</summary>
    public Signboard Note;

    PropertyUUID _target;

    /// <summary>The targeted object, or null if there's none or it no longer exists.</summary>
    protected MapObject? Target => _target.Value != UUID.Empty && Map.inst?.GetByRef(_target.Value) is { } target && target.Exists() ? target : null;

    protected bool IsSelected { get; private set; }
    protected abstract bool IsComplete { get; }

    public override void OnStartEditor()
    {
        base.OnStartEditor();
        Note.Show(MFormat.Localize(Note.Key));
    }

    protected PropertyUUID CreateTargetProperty(string name) => _target = CreateProperty(new PropertyUUID(name, UUID.Empty,
        ExcludeTypeFilter ? [.. Enum.GetValues<MapObjectType>().Except(TargetTypeFilter)] : TargetTypeFilter));

    protected override void OnEnableSelection(bool enable) => IsSelected = enable;

    protected override void OnFrame()
    {
        if (IsEditorMode)
            DrawMarkers(Target);
    }

    protected virtual void DrawMarkers(MapObject? target)
    {
        Note.Object.Active = !IsComplete;
        Connection.Object.Active = IsSelected && target != null;
        if (target != null)
            Connection.Draw(Object.Position, target.Object.Position);
    }
}

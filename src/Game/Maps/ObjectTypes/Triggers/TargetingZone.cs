using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.ObjectTypes.Markers;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>A zone that may name another object of the map. Nobody sees it in play.</summary>
public abstract class TargetingZone : MapObject
{
    /// <summary>The kinds that it may name; or, if they are excluded, may not.</summary>
    public List<MapObjectType> TargetTypeFilter = [];
    public bool ExcludeTypeFilter;

    /// <summary>Leads to the target while the zone is selected.</summary>
    public PathMarker Connection;

    /// <summary>Says what the zone needs and doesn't have.</summary>
    public Signboard Note;

    PropertyUUID _target;

    /// <summary>Null if it names none, or one that is gone.</summary>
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
            DrawMarks(Target);
    }

    protected virtual void DrawMarks(MapObject? target)
    {
        Note.Object.Active = !IsComplete;
        Connection.Object.Active = IsSelected && target != null;
        if (target != null)
            Connection.Draw(Object.Position, target.Object.Position);
    }
}

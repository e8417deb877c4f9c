using Mirevale.LevelObjects.Props;
using Mirevale.LevelObjects.Scripts;
using Mirevale.Maps.ObjectTypes.Markers;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>Places at which something happens, and which nobody sees in play.</summary>
static class TriggerObjectTemplates
{
    [AtStart]
    static void Register()
    {
        MapObjectTemplates.Add(MapObjectType.CameraTrigger, SetUpCamera);
        MapObjectTemplates.Add(MapObjectType.SoundTrigger, EditorMarkers.CreateZone, static zone => SetUp(zone, new MO_SoundTrigger(), "sound", Palette.Mint, "Text.NoSound"));
        MapObjectTemplates.Add(MapObjectType.Empty, static () => new("Empty") { EditorMarkers.CreatePin("target", active: false) }, static mark => new MO_CameraTriggerTarget { EditorMarks = [.. mark.Children] });
        MapObjectTemplates.Add(MapObjectType.UserProp, SetUpPropPlace, "Prefabs/LevelObjects/PropPlace");
    }

    static MapObject SetUpCamera(SceneObject zone)
    {
        var trigger = zone.Get<CameraTrigger>()!;
        SpriteVisual view = EditorMarkers.CreateSprite("view");
        view.Mode = SpriteMode.Sliced;
        trigger.view.target = new("tracked");
        zone.Add(trigger.view.target);
        return SetUp(zone, new MO_CameraTrigger { Trigger = trigger, TrackedTarget = trigger.view.target, Preview = view }, "camera", Palette.Violet, "Text.NoTarget", new SceneObject("view") { view });
    }

    /// <summary>Any object of the map may be its target.</summary>
    static MapObject SetUp(SceneObject zone, TargetingZone kind, string sign, Color color, string note, params SceneObject[] marks)
    {
        (kind.Connection, kind.Note, kind.ExcludeTypeFilter) = (EditorMarkers.CreatePath(), EditorMarkers.CreateNote(note), true);
        EditorMarkers.AddZoneMarker(zone, kind, sign, color, [kind.Connection.Object, kind.Note.Object, .. marks]);
        return kind;
    }

    static MapObject SetUpPropPlace(SceneObject root)
    {
        var place = root.Get<PropSpawnPoint>()!;
        return new MO_UserProp { PropSpawnpoint = place, EditorMarks = [place.Icon.Object] };
    }
}

using Mirevale.LevelObjects.Props;
using Mirevale.LevelObjects.Scripts;
using Mirevale.Maps.Kinds.Marks;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Triggers;

/// <summary>Places at which something happens, and which nobody sees in play.</summary>
static class TriggerKinds
{
    [AtStart]
    static void Begin()
    {
        MapKinds.Add(MapObjectType.CameraTrigger, SetUpCamera);
        MapKinds.Add(MapObjectType.SoundTrigger, MarkParts.Zone, static zone => SetUp(zone, new MO_SoundTrigger(), "sound", Paint.Mint, "Text.NoSound"));
        MapKinds.Add(MapObjectType.Empty, static () => new("Empty") { MarkParts.Pin("target", active: false) }, static mark => new MO_CameraTriggerTarget { EditorMarks = [.. mark.Children] });
        MapKinds.Add(MapObjectType.UserProp, SetUpPropPlace, "Prefabs/LevelObjects/PropPlace");
    }

    static MapObject SetUpCamera(SceneObject zone)
    {
        var trigger = zone.Get<CameraTrigger>()!;
        SpriteVisual view = MarkParts.Picture("view");
        view.Mode = SpriteMode.Sliced;
        trigger.view.target = new("tracked");
        zone.Add(trigger.view.target);
        return SetUp(zone, new MO_CameraTrigger { Trigger = trigger, TrackedTarget = trigger.view.target, Preview = view }, "camera", Paint.Violet, "Text.NoTarget", new SceneObject("view") { view });
    }

    /// <summary>Any object of the map may be its target.</summary>
    static MapObject SetUp(SceneObject zone, TargetingZone kind, string sign, Color color, string note, params SceneObject[] marks)
    {
        (kind.Connection, kind.Note, kind.ExcludeTypeFilter) = (MarkParts.Way(), MarkParts.Note(note), true);
        MarkParts.MarkZone(zone, kind, sign, color, [kind.Connection.Object, kind.Note.Object, .. marks]);
        return kind;
    }

    static MapObject SetUpPropPlace(SceneObject thing)
    {
        var place = thing.Get<PropSpawnPoint>()!;
        return new MO_UserProp { PropSpawnpoint = place, EditorMarks = [place.Icon.Object] };
    }
}

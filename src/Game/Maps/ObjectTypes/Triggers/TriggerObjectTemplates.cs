using Mirevale.LevelObjects.Props;
using Mirevale.LevelObjects.Scripts;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Markers;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>Registers camera and sound zones, their targets, and spots for props.</summary>
static class TriggerObjectTemplates
{
    [AtStart]
    static void Register()
    {
        MapObjectTemplates.Add(MapObjectType.CameraTrigger, SetUpCamera);
        MapObjectTemplates.Add(MapObjectType.SoundTrigger, EditorMarkers.CreateZone, static zone => SetUpTargetingZone(zone, new MO_SoundTrigger(), "sound", Palette.Mint, "Text.NoSound"));
        MapObjectTemplates.Add(MapObjectType.Empty, static () => new("Empty") { EditorMarkers.CreatePin("target", active: false) }, static marker => new MO_CameraTriggerTarget { Markers = [.. marker.Children] });
        MapObjectTemplates.Add(MapObjectType.UserProp, SetUpPropPlace, "Prefabs/LevelObjects/PropPlace");
    }

    static MapObject SetUpCamera(SceneObject zone)
    {
        var trigger = zone.Get<CameraTrigger>()!;
        SpriteVisual previewSprite = EditorMarkers.CreateSprite("view");
        previewSprite.Mode = SpriteMode.Sliced;
        trigger.view.target = new("tracked");
        zone.Add(trigger.view.target);
        return SetUpTargetingZone(zone, new MO_CameraTrigger { Trigger = trigger, TrackedTarget = trigger.view.target, Preview = previewSprite }, "camera", Palette.Violet, "Text.NoTarget", new SceneObject("view") { previewSprite });
    }

    /// <summary>Sets up a zone that can target any object in the map.</summary>
    static MapObject SetUpTargetingZone(SceneObject zone, TargetingZone mapObject, string icon, Color color, string noteKey, params SceneObject[] extraParts)
    {
        (mapObject.Connection, mapObject.Note, mapObject.ExcludeTypeFilter) = (EditorMarkers.CreatePath(), EditorMarkers.CreateNote(noteKey), true);
        EditorMarkers.AddZoneMarker(zone, mapObject, icon, color, [mapObject.Connection.Object, mapObject.Note.Object, .. extraParts]);
        return mapObject;
    }

    static MapObject SetUpPropPlace(SceneObject root)
    {
        var spawnPoint = root.Get<PropSpawnPoint>()!;
        return new MO_UserProp { PropSpawnpoint = spawnPoint, Markers = [spawnPoint.Icon.Object] };
    }
}

using Mirevale.Gameplay;
using Mirevale.LevelObjects.Machines;
using Mirevale.LevelObjects.Movers;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Markers;

namespace Mirevale.Maps.ObjectTypes.Forces;

/// <summary>Registers objects that push, launch or carry figures.</summary>
static class ForceObjectTemplates
{
    [AtStart]
    static void Register()
    {
        MapObjectTemplates.Add(MapObjectType.JumpSpring, static root => new MO_JumpSpring { JumpSpring = root.Get<JumpSpring>()!, DisplaySortingOrder = true });
        MapObjectTemplates.Add(MapObjectType.Fan, static root => new MO_Fan { Fan = root.GetInChildren<Fan>(includeInactive: true)!, DisplaySortingOrder = true });
        MapObjectTemplates.Add(MapObjectType.ForceArea, EditorMarkers.CreateZone, SetUpForceArea);
        MapObjectTemplates.Add(MapObjectType.SpeedUp, static () => new("SpeedUp", layer: "zone") { new Collider(Shape.Box(1, 1)) { IsTrigger = true } }, SetUpSpeedUp);
        MapObjectTemplates.Add(MapObjectType.MovingPlatform, SetUpPlatform);
    }

    static MapObject SetUpForceArea(SceneObject zone)
    {
        var mapObject = new MO_ForceArea { Arrow = new("arrow", active: false) { EditorMarkers.CreateSprite("wind", 3) } };
        EditorMarkers.AddZoneMarker(zone, mapObject, "force", Palette.Sky, mapObject.Arrow);
        return mapObject;
    }

    static MapObject SetUpSpeedUp(SceneObject strip) => new MO_SpeedUp
    {
        Zone = strip.Get<Collider>()!, CreateArrow = static () => LevelParts.CreatePicture("Movers/speed-up#arrow", -43), Sound = LevelParts.GetEffectSound("SpeedPad"), ForceMode = ForceKind.Acceleration,
        ArrowGradient = new((0, Palette.Sun), (0.4f, Color.White)) { Alphas = [(0, 1), (0.4f, 0.35f), (0.9f, 0.35f), (1, 1)] }, GradientSpeed = 8,
    };

    /// <summary>Adds markers that are only visible in the editor: the platform's path, and a faded copy of the platform at its end.</summary>
    static MapObject SetUpPlatform(SceneObject root)
    {
        var platform = root.Get<MovingPlatform>()!;
        SpriteVisual previewSprite = LevelParts.CreatePicture("Movers/movers#platform", -41);
        previewSprite.Color = Color.White.Faded(0.4f);
        RepeatWhenScaled(new(4, 0.5f), root.Get<SpriteVisual>()!, previewSprite);
        RepeatWhenScaled(new(0.32f, 0.5f), [.. platform.Ends.Select(static end => end.Get<SpriteVisual>()!)]);
        var mapObject = new MO_MovingPlatform { MovingPlatform = platform, GrabPoints = platform.Ends, PathMarker = EditorMarkers.CreatePath(), Preview = new("preview", active: false) { previewSprite }, DisplaySortingOrder = true };
        mapObject.PathMarker.Object.Active = false;
        (mapObject.Markers, mapObject.IgnoreBounds) = ([mapObject.PathMarker.Object, mapObject.Preview], [previewSprite, .. EditorMarkers.GetVisuals(mapObject.PathMarker.Object)]);
        root.Add(mapObject.PathMarker.Object);
        root.Add(mapObject.Preview);
        return mapObject;
    }

    static void RepeatWhenScaled(Vector2 size, params SpriteVisual[] sprites)
    {
        foreach (SpriteVisual sprite in sprites)
            (sprite.Mode, sprite.Size) = (SpriteMode.Framed, size);
    }
}

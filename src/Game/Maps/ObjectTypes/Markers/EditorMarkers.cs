using Mirevale.Gameplay;
using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Creates trigger zones, and the markers map objects only show in the editor.</summary>
static class EditorMarkers
{
    public const int Order = 5000;   // in front of everything else in the map

    const float DashLength = 0.36f;   // metres, including the gap after it

    public static readonly Vector2 ZoneSize = new(4);   // metres, before scaling

    /// <summary>Creates a trigger zone. In play, it consists of nothing but a collider.</summary>
    public static SceneObject CreateZone() => new("Zone", layer: "zone") { new Collider(Shape.Box(ZoneSize.X, ZoneSize.Y)) { IsTrigger = true } };

    /// <summary>Makes a zone visible in the editor, with a frame and a pin.</summary>
    /// <param name="color">The colour of both the area and its outline.</param>
    /// <param name="extraParts">Parts that stay upright like the pin, even if the zone is rotated.</param>
    public static void AddZoneMarker(SceneObject zone, MapObject mapObject, string icon, Color color, params SceneObject[] extraParts)
    {
        var marker = new ZoneMarker { Size = ZoneSize, Fill = CreateSprite("zone"), Frame = CreateDashedLine(color), Pin = CreatePin(icon) };
        marker.Fill.Mode = SpriteMode.Sliced;
        marker.Fill.Size = ZoneSize;
        marker.Fill.Color = color;
        marker.Frame.Closed = true;
        foreach (SceneObject part in extraParts)
            marker.Pin.Add(part);
        var markers = new SceneObject("markers", active: false) { marker, marker.Fill, marker.Frame, marker.Pin };
        zone.Add(markers);
        (mapObject.Markers, mapObject.IgnoreBounds) = ([markers], [.. GetVisuals(markers).Where(visual => visual != marker.Fill)]);
    }

    public static List<Visual> GetVisuals(SceneObject marker) => marker.GetAllInChildren<Visual>(includeInactive: true);

    public static SpriteVisual CreateSprite(string name, int orderOffset = 0) => LevelParts.CreatePicture("Maps/marks#" + name, Order + orderOffset);

    /// <summary>Creates a pin whose tip marks the object's position.</summary>
    public static SceneObject CreatePin(string icon, bool active = true) => new("pin", active: active) { CreateSprite(icon, 2) };

    public static PathMarker CreatePath()
    {
        var marker = new PathMarker { Line = CreateDashedLine(Palette.Cream), Arrow = new("arrow") { CreateSprite("way", 1) }, End = new("end") { CreateSprite("end", 1) } };
        (marker.Line.InWorldSpace, marker.Line.Points) = (true, new Vector2[2]);
        _ = new SceneObject("path") { marker, marker.Line, marker.Arrow, marker.End };
        return marker;
    }

    /// <summary>Creates a note that tells the player what's missing.</summary>
    public static Signboard CreateNote(string key)
    {
        var note = new Signboard { Key = key, Board = CreateSprite("plate", 3), Text = new() { FontSize = 46, Bold = true, Color = Palette.Cream, Order = Order + 4 } };
        note.Board.Mode = SpriteMode.Sliced;
        _ = new SceneObject("signboard", position: new(0, -0.5f)) { note, note.Board, note.Text };
        return note;
    }

    /// <summary>Returns how many whole dashes fit into a length in metres.</summary>
    public static float GetDashCount(float length) => MathF.Max(1, MathF.Round(length / DashLength));

    /// <summary>Keeps a marker at its original size, even if its object is scaled.</summary>
    public static void KeepSize(this SceneObject marker) => marker.Scale /= marker.WorldScale;

    static LineVisual CreateDashedLine(Color color) => new() { Texture = Assets.Get<Texture>("Maps/marks#dash"), Width = 0.24f, Repeats = 2, Color = color, Order = Order };
}

using Mirevale.Gameplay;
using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Builds zones, and what map objects show only in the editor.</summary>
static class EditorMarkers
{
    /// <summary>In front of all that a map can hold.</summary>
    public const int Order = 5000;

    /// <summary>In metres: of a dash and the gap after it.</summary>
    const float DashLength = 0.36f;

    /// <summary>Before it is scaled.</summary>
    public static readonly Vector2 ZoneSize = new(4);

    /// <summary>In play only its collider is there.</summary>
    public static SceneObject CreateZone() => new("Zone", layer: "zone") { new Collider(Shape.Box(ZoneSize.X, ZoneSize.Y)) { IsTrigger = true } };

    /// <summary>Frames a zone.</summary>
    /// <param name="color">Of the ground and the dashes.</param>
    /// <param name="extraParts">Stays upright with the pin.</param>
    public static void AddZoneMarker(SceneObject zone, MapObject kind, string icon, Color color, params SceneObject[] extraParts)
    {
        var mark = new ZoneMarker { Size = ZoneSize, Ground = CreateSprite("zone"), Frame = CreateDashedLine(color), Pin = CreatePin(icon) };
        mark.Ground.Mode = SpriteMode.Sliced;
        mark.Ground.Size = ZoneSize;
        mark.Ground.Color = color;
        mark.Frame.Closed = true;
        foreach (SceneObject part in extraParts)
            mark.Pin.Add(part);
        var marks = new SceneObject("marks", active: false) { mark, mark.Ground, mark.Frame, mark.Pin };
        zone.Add(marks);
        (kind.EditorMarks, kind.IgnoreBounds) = ([marks], [.. GetVisuals(marks).Where(visual => visual != mark.Ground)]);
    }

    public static List<Visual> GetVisuals(SceneObject mark) => mark.GetAllInChildren<Visual>(includeInactive: true);

    public static SpriteVisual CreateSprite(string name, int above = 0) => LevelParts.Picture("Maps/marks#" + name, Order + above);

    /// <summary>Its tip is where the object is.</summary>
    public static SceneObject CreatePin(string icon, bool active = true) => new("pin", active: active) { CreateSprite(icon, 2) };

    public static PathMarker CreatePath()
    {
        var way = new PathMarker { Line = CreateDashedLine(Palette.Cream), Arrow = new("arrow") { CreateSprite("way", 1) }, End = new("end") { CreateSprite("end", 1) } };
        (way.Line.InWorld, way.Line.Points) = (true, new Vector2[2]);
        _ = new SceneObject("way") { way, way.Line, way.Arrow, way.End };
        return way;
    }

    /// <summary>Says what is missing.</summary>
    public static Signboard CreateNote(string key)
    {
        var note = new Signboard { Key = key, Board = CreateSprite("plate", 3), Text = new() { FontSize = 46, Bold = true, Color = Palette.Cream, Order = Order + 4 } };
        note.Board.Mode = SpriteMode.Sliced;
        _ = new SceneObject("note", at: new(0, -0.5f)) { note, note.Board, note.Text };
        return note;
    }

    /// <summary>As many as fit, so that none is cut.</summary>
    public static float GetDashCount(float length) => MathF.Max(1, MathF.Round(length / DashLength));

    /// <summary>However what it belongs to is scaled.</summary>
    public static void KeepSize(this SceneObject mark) => mark.Scale /= mark.WorldScale;

    static LineVisual CreateDashedLine(Color color) => new() { Texture = Assets.Get<Texture>("Maps/marks#dash"), Width = 0.24f, Repeats = 2, Color = color, Order = Order };
}

using Mirevale.LevelObjects.Buildings;

namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Shows in the editor where a zone lies, and of which kind it is. However the zone is scaled and turned, the line around it stays as thick and the pin upright.</summary>
public class ZoneMarker : Component
{
    /// <summary>Of the zone before it is scaled.</summary>
    public Vector2 Size;
    public SpriteVisual Ground;
    public LineVisual Frame;

    /// <summary>In the zone's middle.</summary>
    public SceneObject Pin;

    /// <summary>Whether a place lies within the frame, but neither at the pin nor at the note that says what is missing.</summary>
    public bool IsInsideFrame(Vector2 position)
    {
        Vector2 toFrame = (Ground.Size - new Vector2(Frame.Width)) / 2 - Vector2.Abs(Object.ToLocal(position));
        return toFrame is { X: > 0, Y: > 0 } && !Pin.Get<SpriteVisual>()!.Bounds.Contains(position) && Pin.GetInChildren<Signboard>()?.Board.Bounds.Contains(position) != true;
    }

    protected override void OnFrame()
    {
        Object.KeepSize();
        Pin.Angle = 0;
        Vector2 size = Size * Vector2.Abs(Object.Parent!.Scale);
        if (size != Ground.Size || Frame.Points.Length == 0)
            UpdateFrame(size);
    }

    /// <summary>There are points beside each corner: a dash leans only between the corner and them.</summary>
    void UpdateFrame(Vector2 size)
    {
        Ground.Size = size;
        Vector2 x = new(size.X / 2, 0);
        Vector2 y = new(0, size.Y / 2);
        Vector2 inX = new(Frame.Width / 2, 0);
        Vector2 inY = new(0, Frame.Width / 2);
        Frame.Points =
        [
            -x - y + inY, -x - y, -x - y + inX, x - y - inX, x - y, x - y + inY,
            x + y - inY, x + y, x + y - inX, -x + y + inX, -x + y, -x + y - inY,
        ];
        Frame.Repeats = EditorMarkers.GetDashCount(2 * (size.X + size.Y));
    }
}

using Mirevale.LevelObjects.Buildings;

namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Shows a zone's area and type in the editor. Even if the zone is scaled or rotated, the outline keeps its thickness and the pin stays upright.</summary>
public class ZoneMarker : Component
{
    public Vector2 Size;   // size of the zone before scaling
    public SpriteVisual Fill;
    public LineVisual Frame;
    public SceneObject Pin;   // at the centre of the zone

    /// <summary>Returns whether a position is inside the frame, but not on the pin or its note.</summary>
    public bool IsInsideFrame(Vector2 position)
    {
        Vector2 distanceToFrame = (Fill.Size - new Vector2(Frame.Width)) / 2 - Vector2.Abs(Object.ToLocal(position));
        return distanceToFrame is { X: > 0, Y: > 0 } && !Pin.Get<SpriteVisual>()!.Bounds.Contains(position) && Pin.GetInChildren<Signboard>()?.Board.Bounds.Contains(position) != true;
    }

    protected override void OnFrame()
    {
        Object.KeepSize();
        Pin.Angle = 0;
        Vector2 size = Size * Vector2.Abs(Object.Parent!.Scale);
        if (size != Fill.Size || Frame.Points.Length == 0)
            UpdateFrame(size);
    }

    /// <summary>Recalculates the outline. Extra points next to each corner keep the dashes straight everywhere else.</summary>
    void UpdateFrame(Vector2 size)
    {
        Fill.Size = size;
        Vector2 halfWidth = new(size.X / 2, 0);
        Vector2 halfHeight = new(0, size.Y / 2);
        Vector2 insetX = new(Frame.Width / 2, 0);
        Vector2 insetY = new(0, Frame.Width / 2);
        Frame.Points =
        [
            -halfWidth - halfHeight + insetY, -halfWidth - halfHeight, -halfWidth - halfHeight + insetX, halfWidth - halfHeight - insetX, halfWidth - halfHeight, halfWidth - halfHeight + insetY,
            halfWidth + halfHeight - insetY, halfWidth + halfHeight, halfWidth + halfHeight - insetX, -halfWidth + halfHeight + insetX, -halfWidth + halfHeight, -halfWidth + halfHeight - insetY,
        ];
        Frame.Repeats = EditorMarkers.GetDashCount(2 * (size.X + size.Y));
    }
}

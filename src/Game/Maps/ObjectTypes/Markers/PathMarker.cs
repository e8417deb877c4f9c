namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Shows in the editor what leads from one place to another: a dashed line, an arrow in its middle and a knob at its end.</summary>
public class PathMarker : Component
{
    /// <summary>In the world.</summary>
    public LineVisual Line;
    public SceneObject Arrow, End;

    public void Draw(Vector2 from, Vector2 to)
    {
        Object.KeepSize();
        (Line.Points[0], Line.Points[1]) = (from, to);
        Line.Repeats = EditorMarkers.GetDashCount(Vector2.Distance(from, to));
        (Arrow.Position, Arrow.Angle) = ((from + to) / 2, Geometry.AngleOf(to - from));
        End.Position = to;
    }
}

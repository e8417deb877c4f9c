namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Shows a path in the editor, as a dashed line with an arrow in the middle and a knob at the end.</summary>
public class PathMarker : Component
{
    public LineVisual Line;   // in world space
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

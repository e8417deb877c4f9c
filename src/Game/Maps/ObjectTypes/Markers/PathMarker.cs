namespace Mirevale.Maps.ObjectTypes.Markers;

/// <summary>Shows a path in the editor, as a dashed line with an arrow in the middle and a knob at the end.</summary>
public class PathMarker : Component
{
    public LineVisual Line;   // in world space
    public SceneObject Arrow, End;

    public void Draw(Vector2 start, Vector2 end)
    {
        Object.KeepSize();
        (Line.Points[0], Line.Points[1]) = (start, end);
        Line.Repeats = EditorMarkers.GetDashCount(Vector2.Distance(start, end));
        (Arrow.Position, Arrow.Angle) = ((start + end) / 2, Geometry.AngleOf(end - start));
        End.Position = end;
    }
}

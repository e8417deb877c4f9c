namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Polygon(DrawCommand_Polygon.PolygonArgs args) : DrawCommand
{
    public record struct PolygonArgs
    {
        public List<Vector2> points;   // relative to the centre
        public Vector2 center;
        public float rotation;   // degrees
        public Color color;
    }

    public override void Draw(DebugDraw pen) =>
        pen.Outline([.. args.points.Select(point => args.center + Geometry.Rotate(point, args.rotation))], args.color);
}

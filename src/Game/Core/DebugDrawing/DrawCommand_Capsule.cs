namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Capsule(DrawCommand_Capsule.CapsuleArgs args) : DrawCommand
{
    const int PointsPerCap = 9;

    public record struct CapsuleArgs
    {
        public Vector2 start, end;   // centres of the rounded ends
        public float radius;
        public Color color;
    }

    public override void Draw(DebugDraw pen)
    {
        float direction = Geometry.AngleOf(args.end - args.start);
        Span<Vector2> outline = stackalloc Vector2[2 * PointsPerCap];
        for (int i = 0; i < PointsPerCap; i++)
        {
            Vector2 edge = args.radius * Geometry.Direction(direction - 90 + i * 180f / (PointsPerCap - 1));
            outline[i] = args.end + edge;
            outline[PointsPerCap + i] = args.start - edge;
        }
        pen.Outline(outline, args.color);

        Vector2 along = args.radius * Geometry.Direction(direction), across = along.Perpendicular(clockwise: false);
        pen.Line(args.start - along, args.end + along, args.color);
        pen.Line(args.start - across, args.start + across, args.color);
        pen.Line(args.end - across, args.end + across, args.color);
    }
}

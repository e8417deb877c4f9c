namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Box(DrawCommand_Box.BoxArgs args) : DrawCommand
{
    public record struct BoxArgs()
    {
        public Vector2 center;
        public Vector2 size;
        public float rotation;   // degrees
        public Color color;
        public bool fill;
        public bool diagonal = true;   // adds a cross, unless the box is filled
    }

    public override void Draw(DebugDraw pen)
    {
        Vector2 right = Geometry.Rotate(new(args.size.X / 2, 0), args.rotation), up = Geometry.Rotate(new(0, args.size.Y / 2), args.rotation);
        ReadOnlySpan<Vector2> corners = [args.center - right - up, args.center - right + up, args.center + right + up, args.center + right - up];
        if (args.fill)
        {
            pen.Quad(corners[0], corners[1], corners[2], corners[3], args.color);
            return;
        }
        pen.Outline(corners, args.color);
        if (!args.diagonal)
            return;
        pen.Line(corners[0], corners[2], args.color);
        pen.Line(corners[1], corners[3], args.color);
    }
}

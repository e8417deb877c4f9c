namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Circle(DrawCommand_Circle.CircleArgs args) : DrawCommand
{
    const int Segments = 32;

    public record struct CircleArgs
    {
        public Vector2 center;
        public float radius;
        public float rotation;   // degrees; shown by a white line, unless the circle is filled
        public Color color;
        public bool fill;
    }

    public override void Draw(DebugDraw pen)
    {
        for (int i = 0; i < Segments; i++)
        {
            if (args.fill)
                pen.Triangle(args.center, PointAt(i + 1), PointAt(i), args.color);
            else
                pen.Line(PointAt(i), PointAt(i + 1), args.color);
        }
        if (!args.fill)
            pen.Line(args.center, PointAt(0), Color.White);
    }

    Vector2 PointAt(int index) => args.center + args.radius * Geometry.Direction(args.rotation + index * 360f / Segments);
}
